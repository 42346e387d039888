/*
 * Follows rations from the boxes ticked on the menu card or the clipboard to the plan, and from
 * there to what is drawn in the cabin. The plan lives in the ship_rationing asset; Plan writes it
 * as text and Box reads a single box, so a click can be checked on both sides. Passing the day
 * uses the plan up. Where a test changes stock or items directly, Evening.UpdateVisualLayer has to
 * run before the drawing is read.
 */
using MurrelKovrel.Tests.Rooms;
using static MurrelKovrel.Tests.Ship.Becalmed;
using static MurrelKovrel.Tests.Ship.Lifeboat;

namespace MurrelKovrel.Tests.Ship;

/// <summary>Menu cards, trays, the clipboard's bars, and the shelves that show what is left.</summary>
public class RationTests
{
    /// <summary>
    /// Writes each ration as the crew index, from 0, and the item without "ship_". Sorting makes
    /// the text independent of the order of the clicks. Tray 1 belongs to index 0, so water for its
    /// owner reads "0 water".
    /// </summary>
    static string Plan => string.Join(", ", Assets.Get<RationingData>("ship/day/ship_rationing").Rations
        .Select(ration => $"{ration.CharacterIndex} {ration.RationedItem.Guid[5..]}").Order(StringComparer.Ordinal));

    /// <summary>
    /// A box can be ticked and still usable, which lets a ration be taken back, or empty and
    /// locked, when nothing is left for it.
    /// </summary>
    static (bool On, bool Usable) Box(string path) => (Thing(path).Get<Toggle>()!.On, Thing(path).Get<Toggle>()!.IsInteractable);
    static SceneObject InCabin(string path) => Root.Child("Cabin/" + path)!;

    /// <summary>
    /// Lists only active direct children that have a sprite renderer of their own, so bare
    /// containers are passed over.
    /// </summary>
    static string[] Shown(string path) => [.. InCabin(path).Children.Where(one => one.Active && one.Get<SpriteRenderer>() != null)
        .Select(one => one.ObjectName)];

    [Fact]
    public void The_menu_card_mirrors_the_plan_and_the_trays_show_it()
    {
        using var boat = Begin();
        Stock("water", 5);
        // A ration is a quarter, so this is enough for two people but not for the three at home.
        // That is why the box for all stays locked.
        Stock("soup", 0.5f);
        Item<IItem>("medkit").Add();
        Afflict(3, "onexpedition");
        Crew[1].RuntimeData.ChangeNeedValue("need_thirst", -0.5f);
        boat.Click("Tray 4");
        // The fourth member is away, and the tray must not open a card.
        Assert.Null(OpenWindow);

        boat.Click("Cabin/Seats/Seat 2");
        Assert.Equal([Texts.Get("need_thirst/name"), Texts.Get("status_thirsty/name")], Words(Thing("Thirst")));
        Assert.Equal((0.125f, "Can't complain"), (Thing("Thirst/Full").Get<Image>()!.Fill, Words(Thing("Hunger"))[1]));
        Assert.NotEqual(Thing("Hunger/State").Get<Label>()!.Color, Thing("Thirst/State").Get<Label>()!.Color);
        Assert.Equal(((false, false), (false, false)), (Box("Soup/All"), Box("Sock/Me")));
        Assert.Equal(["There is not enough for everybody."], boat.PointAt("Soup/All"));

        boat.Click("Water/All", "First aid/Me");
        // "All" means everybody at home: indexes 0 to 2 get water, and 3 does not.
        Assert.Equal(("0 water, 1 medkit, 1 water, 2 water", (true, true)), (Plan, Box("Water/Me")));
        // Planned rations are already taken off what is left: 5 - 3 x 0.25 = 4.25.
        Assert.Equal(("4.25", "0"), (Words(Thing("Water/Left"))[0], Words(Thing("First aid/Left"))[0]));
        Assert.Equal(["Water", "First aid"], Shown("Seats/Tray 2"));
        boat.Click("Water/Me");
        // Taking back one ration also clears the box for all, which stays usable because the water
        // still suffices.
        Assert.Equal(("0 water, 1 medkit, 2 water", (false, true)), (Plan, Box("Water/All")));

        boat.Click("Close", "Tray 1");
        // The only medkit is planned for the second member, so the first cannot have it.
        Assert.Equal(((true, true), (false, false)), (Box("Water/Me"), Box("First aid/Me")));
        // The first click on "All" gives water to the one who lacks it, and the second takes it
        // from everybody.
        boat.Click("Water/All", "Water/All", "Soup/Me", "Close");
        Assert.Equal("0 soup, 1 medkit", Plan);

        Crew[3].RuntimeData.CurrentStatuses.Clear();
        boat.PassDay();
        // The day empties the plan and uses one ration of soup, 0.5 - 0.25.
        Assert.Equal(("", 0.25f), (Plan, Item<ConsumableRemedium>("soup").RuntimeData.Amount));
        Assert.Empty(Shown("Seats/Tray 1"));
        Assert.DoesNotContain(Root.GetAllBelow<RationingViewRationToggleController>(), box => box.Toggle.On);
    }

    /// <summary>Each head in both poses, from the forehead to the chin; and between two heads there is still nobody.</summary>
    [Fact]
    public void A_click_on_the_face_in_a_helmet_opens_the_menu_card_as_one_on_the_body_does()
    {
        using var boat = Begin();
        foreach (string pose in (string[])["Well", "Low"])
        {
            // The second round injures the whole crew so that the lower pose is drawn. The update
            // has to come before the heads are looked up.
            if (pose == "Low")
            {
                for (int member = 0; member < Crew.Count; member++) Afflict(member, "injured");
                Evening.UpdateVisualLayer();
            }
            foreach (int seat in Enumerable.Range(1, Crew.Count))
            {
                var member = Root.Child($"Cabin/Seats/Seat {seat}")!;
                var head = member.GetAllBelow<SpriteRenderer>().Single(one => one.Object.ObjectName == pose).Object;
                foreach (var place in (Vector2[])[new(0, 0.7f), Vector2.Zero, new(0.5f, -0.3f), new(-0.5f, 0.2f), new(0, -0.6f)])
                    Assert.Equal(member, Hit(head, place));
                // This place lies above the head, where a click must no longer reach the member.
                Assert.NotEqual(member, Hit(head, new(0, 1.4f)));
            }
        }

        // Turns a place measured from the head into a world position and returns what a click
        // there would reach, or null if there is no shape.
        static SceneObject? Hit(SceneObject head, Vector2 place) =>
            ClickShape.At(head.ToWorld(new(place, 0))) is var shape && shape != null ? shape.Receiver : null;
    }

    [Fact]
    public void The_menu_card_knows_who_needs_first_aid()
    {
        using var boat = Begin();
        Afflict(2, "injured");
        Afflict(2, "sick");
        // Trays count from 1 and members from 0, so tray 3 shows the member afflicted above, and
        // tray 2 a healthy one for comparison.
        foreach (var (tray, needs, thirst, portrait) in new[]
        {
            (2, "", "Can't complain", "ship_portrait_mom"), (3, "Injured/Sick", "The least of it", "ship_portrait_son_unwell"),
        })
        {
            boat.Click($"Tray {tray}");
            Assert.Equal((needs, thirst, portrait), (string.Join('/', Words(Thing("Ailments"))).ReplaceLineEndings("/"), Words(Thing("Thirst"))[1],
                Thing("Portrait").Get<Image>()!.Sprite!.ObjectName));
            boat.Click("Close");
        }
    }

    [Fact]
    public void The_clipboard_gives_out_no_more_than_there_is_and_an_empty_seat_nothing()
    {
        using var boat = Begin();
        // Exactly one ration, so giving it to anybody locks the box of the others.
        Stock("water", 0.25f);
        Crew.RemoveAt(3);
        boat.Click("Tray 4");
        Assert.Null(OpenWindow);

        boat.Click("Day counter", "Bar 1/Rations/Water");
        Assert.Equal(((true, true), (false, false)), (Box("Bar 1/Rations/Water"), Box("Bar 2/Rations/Water")));
        Assert.Empty(Thing("Bar 4").GetAllBelow<Toggle>());
        // A click on the locked box must leave the plan as it was.
        boat.Click("Bar 2/Rations/Water");
        Assert.Equal("0 water", Plan);
        // Taking the ration back frees it for the second member within the same visit.
        boat.Click("Bar 1/Rations/Water", "Bar 2/Rations/Water", "Close");
        Assert.Equal("1 water", Plan);

        // What changes while it is closed is seen when it is opened again.
        Stock("water", 1);
        boat.Click("Day counter");
        Assert.Equal((false, true), Box("Bar 3/Rations/Water"));
    }

    [Fact]
    public void Shelves_and_stand_show_what_is_aboard()
    {
        using var boat = Begin();
        // There are nine places for whole tins. A broken amount adds an opened one, as 4.5 gives
        // four and "Opened", and 12 gives seven and a crate.
        foreach (var (amount, tins, more) in new[] { (4.5f, 4, "Opened"), (12, 7, "Crate"), (9, 9, ""), (2, 2, ""), (0.4f, 0, "Opened") })
        {
            string[] before = Shown("Pantry/Soup");
            Stock("soup", amount);
            Evening.UpdateVisualLayer();
            var places = Shown("Pantry/Soup").Where(name => name.StartsWith("Tin ", StringComparison.Ordinal)).ToArray();
            Assert.Equal((tins, more), (places.Length, string.Concat(Shown("Pantry/Soup").Except(places))));
            // Going from nine tins to two, the two that remain must stand where tins stood before.
            if (amount == 2) Assert.Subset(before.ToHashSet(), places.ToHashSet());

            // Tins 1 to 3 are behind the third door, and 7 to 9 behind the first.
            var open = places.Select(name => $"Door {3 - (name[^1] - '1') / 3}");
            // Whole-number division puts three tins behind each door: tin 5 gives 3 - 4 / 3 = 2. A
            // door with tins behind it stands open and is not drawn, while door 4 stays shut until
            // there is a medkit.
            Assert.Equal(Enumerable.Range(1, 4).Select(door => $"Door {door}").Except(open), Shown("Pantry"));
        }
        Assert.Equal(["Tins of soup: 0.4"], boat.PointAt("Pantry/Soup"));

        // Updates the cabin first, then names the drawn sprites in order without their "ship_".
        string Drawn(string path)
        {
            Evening.UpdateVisualLayer();
            return string.Join(' ', Room.Drawn(InCabin(path)).Select(name => name[5..]));
        }
        var (kettle, coat, suit) = (Item<Item>("kettle"), Item<Item>("coat"), Assets.Get<SuitData>("ship/systems/ship_suit"));
        Assert.Equal("cupboard_door", Drawn("Cupboard"));
        kettle.Add();
        Item<IItem>("medkit").Add();
        Assert.Equal(("kettle", "medkit"), (Drawn("Cupboard"), Drawn("Pantry/Medkit")));
        Assert.DoesNotContain("Door 4", Shown("Pantry"));
        kettle.RuntimeData.IsDamaged = true;
        Evening.UpdateVisualLayer();
        Assert.Equal(["Damaged"], Shown("Cupboard/Kettle"));
        kettle.Remove();
        Assert.Equal("cupboard_door", Drawn("Cupboard"));

        Assert.Equal("stand suit", Drawn("Coat stand"));
        coat.Add();
        suit.SuitLevel = 2;
        Assert.Equal("stand suit suit_pockets stand_coat", Drawn("Coat stand"));
        (suit.IsAvailable, coat.RuntimeData.Level) = (false, 2);
        Assert.Equal("stand stand_coat_2", Drawn("Coat stand"));
        coat.RuntimeData.IsDamaged = true;
        // Damage goes before level: the coat is still at level 2, but the damaged picture is
        // drawn.
        Assert.Equal("stand stand_coat_damaged", Drawn("Coat stand"));
        coat.Remove();
        Assert.Equal("stand", Drawn("Coat stand"));
    }
}

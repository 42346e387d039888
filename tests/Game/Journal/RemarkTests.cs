/*
 * Checks what the journal says about a family member and when it warns that a ration is due. The
 * tests share no state: each opens its own SurvivalRun from a line of starting conditions, turns
 * the Book to a page and reads the labels under a portrait. One goes through combinations of needs
 * and statuses and compares wording and layout on three pages, another checks the single remark
 * for an absent member, and the last plays day by day to the evening before a death.
 */
using MurrelKovrel.Tests.Month;

namespace MurrelKovrel.Tests.Days;

/// <summary>What the book says below the portraits of those at home, and when it is too late for a ration.</summary>
public class RemarkTests
{
    /// <summary>
    /// A need at 1 calls for no word and one at 0.2 does, while spirits are tried at 0 as well.
    /// Together they make 2 * 2 * 3 = 12 states of needs for each choice of other statuses.
    /// </summary>
    static readonly float[] Enough = [1, 0.2f], Spirits = [1, 0.2f, 0];

    /// <summary>Every state of every need, with every choice of the statuses that nobody owes to a need.</summary>
    [Fact]
    public void On_every_page_what_kills_comes_first_nothing_is_missing_and_all_of_it_fits_into_its_column()
    {
        using var run = SurvivalRun.New("item_water 4, item_food 4");
        var mom = Assets.Get<Character>("crew/mom");
        var state = mom.RuntimeData;
        // OfType also drops the nulls of needs that lack one of the two statuses.
        CharacterStatus[] ofNeeds = [.. state.CurrentNeeds.SelectMany(need => new[] { need.LowValueStatus, need.MinValueStatus }).OfType<CharacterStatus>()];
        // Statuses owed to a need are left out because the need values set them in the loop below;
        // these can be switched on and off freely.
        CharacterStatus[] others = [.. Assets.All<CharacterStatus>().Except(ofNeeds).Where(status =>
            status.IsVisibleInUI && status.IsNegative && status.AllowsRationing && !status.EndsGameIfCaptainHasIt
            && status.AssetPath.StartsWith("crew/", StringComparison.Ordinal))];
        // With an empty list the loop would still run once for each state of needs and pass, so a
        // filter that no longer matches has to fail here.
        Assert.True(others.Length >= 4);
        // The search by text further down could not tell two statuses with the same remark apart.
        Assert.Distinct(others.Select(status => status.Remark.Text));

        run.EndDay();
        Read(Book.Rations);
        Read(Book.Planning);
        run.PlanTrip();
        run.EndDay();
        Read(Book.Sending);

        void Read(PageController page)
        {
            run.Book.TurnTo(page);
            var remark = page.Object.Child("Mom")!.GetBelow<MemberRemark>()!;
            var label = remark.Object.Get<Label>()!;
            var column = remark.Object.Get<Box>()!;
            // Gathered once per page, because the loop rewrites only the remark. The remark's own
            // label is left out, since it would overlap itself.
            Rect[] below = [.. page.Object.GetAllBelow<Label>().Where(one => one != label).Select(one => one.TextPixels)
                .Concat(page.Object.GetAllBelow<RationingToggle>().Select(one => PixelsOf(one.Object.Child("Look")!.Get<Box>()!)))
                .Where(one => one.Y < PixelsOf(column).Y)];
            foreach (float thirst in Enough)
                foreach (float hunger in Enough)
                    foreach (float spirits in Spirits)
                        for (int choice = 0; choice < 1 << others.Length; choice++)
                        {
                            state.SetNeedValue("need_thirst", thirst);
                            state.SetNeedValue("need_hunger", hunger);
                            state.SetNeedValue("need_spirits", spirits);
                            // Each bit of the choice stands for one status: 5, binary 101, adds
                            // the first and third and removes the second. Removing matters because
                            // the same state is used again for every combination.
                            foreach (var (i, status) in others.Index())
                                if ((choice >> i & 1) == 1) state.AddStatus(status);
                                else state.RemoveStatus(status);
                            // A fever takes the place of the illness.
                            if (state.HasStatus("status_fever") && state.HasStatus("status_sick")) continue;
                            // Writes the remark anew from the changed state, so the page need not
                            // be turned for each combination.
                            remark.Tell(mom);

                            // A remark may wrap, so its lines are joined by spaces before whole
                            // phrases are looked for.
                            string said = string.Join(' ', label.Lines);
                            // Thirst goes before hunger: both low give "thirsty, hungry", hunger
                            // alone gives "hungry". With neither low the text is empty, and any
                            // remark starts with that.
                            string needs = string.Join(", ", new[] { thirst < 1 ? "thirsty" : "", hunger < 1 ? "hungry" : "" }.Where(one => one != ""));
                            Assert.StartsWith(needs, said, StringComparison.Ordinal);
                            Assert.All(state.CurrentStatuses, status => Assert.Contains(status.Remark.Text, said, StringComparison.Ordinal));
                            var text = label.TextPixels;
                            Assert.True(text.Width <= PixelsOf(column).Width && label.PreferredHeight <= column.Height,
                                $"\"{said}\" does not fit into its column.");
                            // Fitting into the column is not enough, as a label or toggle that
                            // begins lower may still reach up into it.
                            Assert.DoesNotContain(below, text.Overlaps);
                        }
        }

        static Rect PixelsOf(Box box) => Rect.Between(box.Object.ToWorld(new(box.Area.Min, 0)).AsVector2(),
            box.Object.ToWorld(new(box.Area.Max, 0)).AsVector2());
    }

    /// <summary>
    /// The status is put after "mom ", so a row can add several by naming her again. She is also
    /// thirsty and sick each time, and the exact comparison proves that neither is mentioned.
    /// Missing wins over being on an expedition.
    /// </summary>
    [Theory]
    [InlineData("status_posted", "on duty")]
    [InlineData("status_onexpedition", "out")]
    [InlineData("status_posted, mom status_moved, mom status_soulmate", "moved out")]
    [InlineData("status_missing", "lost")]
    [InlineData("status_onexpedition, mom status_missing", "lost")]
    [InlineData("status_dead", "dead")]
    public void Of_whoever_is_not_there_only_that_is_said(string status, string remark)
    {
        using var run = SurvivalRun.New($"item_water 1, mom status_thirsty, mom status_sick, mom {status}");
        run.Book.TurnTo(Book.Rations);
        Assert.Equal(remark, Book.PlaceOf("mom").Object.GetBelow<MemberRemark>()!.Object.Get<Label>()!.Text);
    }

    /// <summary>The glass or the bowl says so on the evening on which its member dies without it, and on no other.</summary>
    [Theory]
    [InlineData("item_water", "need_thirst")]
    [InlineData("item_food", "need_hunger")]
    public void The_last_evening_for_a_ration_is_marked_until_it_is_given(string ration, string need)
    {
        using var run = SurvivalRun.New("item_water 4, item_food 4");
        // All others start full and only this one need of hers is low, so that she alone reaches
        // her last evening first.
        foreach (var other in Sight.Family) run.Given($"{other.ID} need_thirst 1, {other.ID} need_hunger 1");
        run.Given($"mom {need} 0.25");
        run.Book.TurnTo(Book.Rations);
        // If the mark never came, her death would fail the check inside and end the loop.
        while (!IsMarked("mom"))
        {
            run.EndDay();
            run.Expect("mom not status_dead");
        }
        Assert.Equal(["mom"], Sight.Family.Select(member => member.ID).Where(IsMarked));
        run.Ration(ration, "mom");
        Assert.False(IsMarked("mom"));
        // The second call takes the same ration back, so the mark returns and she ends the day
        // without it.
        run.Ration(ration, "mom");
        Assert.True(IsMarked("mom"));
        run.EndDay();
        run.Expect("mom status_dead");

        bool IsMarked(string member) => Book.Helping(ration, member)!.Object.Child("Tonight")!.Active;
    }
}

/*
 * Fixes the text form of records: which fields are written, in what order and notation, and how a
 * text is read back. The sample classes mix inherited, private, marked, missing and nested fields
 * so that each rule shows in one exact string. Write and Read are checked as a pair, Fill as the
 * variant that changes an existing object, and the remaining tests cover refused types, damaged
 * texts and unknown fields.
 */
using System.Globalization;

namespace Murrel.Tests;

public sealed class RecordTests
{
    /// <summary>
    /// Written as its number, so CALM appears as 0; the sample field starts as GRIM so that a value
    /// left unread can be told from zero.
    /// </summary>
    public enum Mood { CALM, GRIM = 7 }

    public class Note
    {
        public int Day = 1;
        [Data] string _text = "none";
        /// <summary>
        /// Private and unmarked, so it is neither written nor changed by Fill.
        /// </summary>
        string _draft = "draft";
        public string? Text { get => _text; set => _text = value!; }
        public string Draft { get => _draft; set => _draft = value; }
    }

    /// <summary>
    /// The fields inherited from Note come first in the text, before those declared here.
    /// </summary>
    public sealed class Entry : Note
    {
        [Data] Mood _mood = Mood.GRIM;
        public float Share = 0.5f;
        public double Length;
        /// <summary>
        /// A missing string is written as "" and a missing list as [], so after reading both are
        /// empty instead of null.
        /// </summary>
        public string? Missing;
        public List<int>? Numbers;
        public List<Note> Notes = [];
        public int[] Days = [1, 2];
        public Vector3 Place;
        /// <summary>
        /// The mark keeps this reference out; an unmarked engine type would make writing fail, as
        /// it does for Wrong.
        /// </summary>
        [NotSaved] public EngineObject? Owner;
        public Mood Mood { get => _mood; set => _mood = value; }
    }

    public sealed class Wrong
    {
        public List<Asset>? Planets;
    }

    public sealed class Leaf
    {
        /// <summary>
        /// A nested record, unlike a string or list, may be null and is written so.
        /// </summary>
        public Leaf? Next;
        public bool Last;
    }

    [Fact]
    public void A_record_is_written_exactly_so_and_read_back_equal_whatever_the_culture()
    {
        var before = CultureInfo.CurrentCulture;
        // German writes fractions with a comma, which would turn 1.25 into 1,25 and break the
        // text.
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        try
        {
            var entry = new Entry
            {
                Day = 12,
                Text = "żółć {\"}\\\n'<é😀",
                Mood = Mood.CALM,
                Share = 1.25f,
                Length = 7.5,
                Notes = [new() { Day = -3 }],
                Place = new(0.1f, 3, -2),
                Days = [],
            };
            var text = Records.Write(entry);
            // Braces and characters beyond ASCII are escaped, the apostrophe and < are not. The
            // line breaks are there for reading only and are removed before comparing.
            Assert.Equal("""
                {"Day":12,"_text":"\u017C\u00F3\u0142\u0107 \u007B\"\u007D\\\n'<\u00E9\uD83D\uDE00","_mood":0,"Share":1.25,"Length":7.5,
                "Missing":"","Numbers":[],"Notes":[{"Day":-3,"_text":"none"}],"Days":[],"Place":[0.1,3,-2]}
                """.Replace("\n", ""), text);

            var back = Records.Read<Entry>(text);
            Assert.Equal(entry.Text, back.Text);
            Assert.Equal((Mood.CALM, 1.25f, 7.5, entry.Place), (back.Mood, back.Share, back.Length, back.Place));
            Assert.Equal(("", 0, 0), (back.Missing, back.Numbers!.Count, back.Days.Length));
            Assert.Equal(text, Records.Write(back));
        }
        finally
        {
            // Put back even after a failed assertion, so that the culture does not leak into
            // whatever runs next.
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void Read_begins_with_the_constructors_values_and_fill_with_those_that_are_there()
    {
        // The type entry and the nested Unknown match no field and must be skipped whole, without
        // upsetting the field that follows.
        const string text = """{"Share":3,"type":"Murrel.Tests.Leaf","Unknown":{"Day":[1,{}]},"_text":"read"}""";
        var read = Records.Read<Entry>(text);
        Assert.Equal((1, 3f, "read", Mood.GRIM, 2), (read.Day, read.Share, read.Text, read.Mood, read.Days.Length));

        // Differs from the constructor's values in each field the text lacks, so a Fill that
        // started from defaults would show.
        var filled = new Entry { Day = 9, Mood = Mood.CALM, Draft = "mine", Days = [5] };
        Records.Fill(filled, text);
        Assert.Equal((9, 3f, "read", Mood.CALM, "mine", 5),
            (filled.Day, filled.Share, filled.Text, filled.Mood, filled.Draft, filled.Days[0]));
    }

    [Fact]
    public void A_record_may_hold_one_of_its_own_kind_or_none()
    {
        var text = Records.Write(new Leaf { Next = new() { Last = true } });
        Assert.Equal("""{"Next":{"Next":null,"Last":true},"Last":false}""", text);
        Assert.True(Records.Read<Leaf>(text).Next!.Last);
    }

    [Fact]
    public void An_engine_object_in_a_record_is_an_error_that_names_the_field()
    {
        // Planets is null here, so it is the declared type that is refused, not a value.
        var error = Assert.Throws<NotSupportedException>(() => Records.Write(new Wrong()));
        Assert.Contains("Wrong.Planets", error.Message);
    }

    /// <summary>
    /// The cases are no text, a wrong outer kind, texts cut short, wrong value types, something
    /// after the end, null for a list or string, and a number too large for a float.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[1]")]
    [InlineData("{\"Day\":\"")]
    [InlineData("""{"Day":1""")]
    [InlineData("""{"Day":"Monday"}""")]
    [InlineData("""{"Numbers":{}}""")]
    [InlineData("""{"Day":1} {""")]
    [InlineData("""{"Numbers":null}""")]
    [InlineData("""{"Missing":null}""")]
    [InlineData("""{"Share":1e99}""")]
    public void A_damaged_text_raises(string text) =>
        Assert.ThrowsAny<System.Text.Json.JsonException>(() => Records.Read<Entry>(text));

    [Fact]
    public void A_fraction_that_is_not_finite_leaves_a_text_that_can_be_read_but_for_that_field()
    {
        // JSON has no number for NaN, so writing succeeds but reading must fail, naming the steps
        // to the field.
        string text = Records.Write(new Entry { Length = double.NaN });
        var error = Assert.Throws<RecordFieldException>(() => Records.Read<Entry>(text));
        Assert.Equal(["Length"], error.Steps);
    }

    [Fact]
    public void Fields_that_no_class_knows_are_told_to_whoever_asks()
    {
        const string text = """{"Day":2,"Dai":3,"Notes":[{"_text":"one","_test":"two"}]}""";
        // Each name is given with the class of the record being read, at the outer level and
        // inside the list alike.
        Assert.Equal(["Entry.Dai", "Note._test"], Records.Overlooked(one => Records.Read<Entry>(one), text));
    }
}

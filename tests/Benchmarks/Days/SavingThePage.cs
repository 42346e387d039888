/*
 * Compares a round trip of a journal page through its own Serialize and Deserialize with one
 * through the platform's JSON. Prepare runs a talkative day to fill the page, saves it once, and
 * unpacks the saved texts into Plain, so both sides carry the same contents. The game stays open
 * after Prepare, because the page is restored in it during the measurement.
 */
using System.Text.Json;
using MurrelKovrel.Tests.Graphs;

namespace MurrelKovrel.Benchmarks;

#pragma warning disable CS0649 // Only the serializer fills them.

/// <summary>
/// A page of 40 contents saved and restored, what they speak of looked up, against the platform's JSON on the same records in one object.
/// </summary>
sealed class SavingThePage() : Figure("a page of 40 contents saved and restored, to JSON of the same records", 4)
{
    static readonly JsonSerializerOptions Fields = new() { IncludeFields = true };

    JournalContentsList _page = null!;
    Plain _plain = null!;

    protected override void Prepare()
    {
        var graph = GraphGame.AtHome(TalkativeDay.Nodes, files: TalkativeDay.Assets);
        Opened = graph;
        // It exists while a file is being restored.
        GraphGame.Get<KovrelReferenceList>("run/run_registry").Build();
        GraphGame.Get<SurvivalEvent>("test").CurrentPhase = ETolvaneEventPhase.ACTION;
        graph.Run("step0");
        _page = GraphGame.Presenter.ActionContents;

        // The page saves each content as a JSON text inside a list, so it is parsed twice: first
        // the lists, then each text in them. The baseline thus has no JSON within JSON to escape.
        var saved = JsonSerializer.Deserialize<JournalContentListWrapper>(_page.Serialize(), Fields)!;
        _plain = new()
        {
            Texts = Read<Text>(saved.TextJournalContents),
            Lines = Read<Line>(saved.TextIconJournalContents),
            Pictures = Read<Picture>(saved.SpriteIconJournalContents),
            Items = Read<Choice>(saved.ItemChoiceJournalContents),
        };
        // A kind of content that is not read above would make the baseline lighter and the
        // comparison unfair.
        if (_plain.Texts.Count + _plain.Lines.Count + _plain.Pictures.Count + _plain.Items.Count != 40)
            throw new InvalidOperationException("Some contents are missing.");
    }

    /// <summary>
    /// The page is written out completely before it is restored from that text, so every round
    /// starts from the result of the last.
    /// </summary>
    protected override void Measured() => _page.Deserialize(_page.Serialize());

    protected override void Baseline() => JsonSerializer.Deserialize<Plain>(JsonSerializer.Serialize(_plain, Fields), Fields);

    static List<T> Read<T>(List<string> records) => records.ConvertAll(record => JsonSerializer.Deserialize<T>(record, Fields)!);

    /// <summary>
    /// Each list names its exact kind. In a List&lt;Content&gt; the serializer would write only the
    /// four fields of the base class.
    /// </summary>
    sealed class Plain
    {
        public List<Text> Texts = [];
        public List<Line> Lines = [];
        public List<Picture> Pictures = [];
        public List<Choice> Items = [];
    }

    /// <summary>
    /// What all four kinds have in common; the serializer writes inherited fields along with their
    /// own.
    /// </summary>
    class Content
    {
        public int Type, DisplayPriority, DisplayOrder;
        public string? GroupId;
    }

    sealed class Term
    {
        public string? mTerm;
        public bool mRTL_IgnoreArabicFix;
        public int mRTL_MaxLineLength;
        public bool mRTL_ConvertNumbers, m_DontLocalizeParameters;
    }

    /// <summary>
    /// Characters and items are plain strings here, so the baseline looks nothing up, while the
    /// page has to find what they speak of.
    /// </summary>
    sealed class Text : Content
    {
        public string? PureText;
        public Term? Term;
        public List<string>? Characters;
        public string? ExpeditionCharacter;
        public List<string>? Items;
        public List<int>? LocalVariablesInts;
        public List<Term>? Terms;
    }

    sealed class Line : Content
    {
        public string? Sign;
        public Term? IconTerm;
        public int IconType, Amount;
    }

    sealed class Picture : Content
    {
        public string? Sprite;
        public int Align;
    }

    sealed class Choice : Content
    {
        public List<string>? Items;
    }
}

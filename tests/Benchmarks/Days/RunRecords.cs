/*
 * Mirrors the saved records of a run in classes that hold nothing but public fields, so a
 * serializer must be told to include fields. The field names are the keys in the JSON, which is
 * why their style differs from class to class. System.Text.Json passes over a key that has no
 * field here, and a field without a key keeps its default, so a misspelt name loses data without
 * an error.
 */
using System.Text.Json.Serialization;

namespace MurrelKovrel.Benchmarks;

#pragma warning disable CS0649 // Only the serializer fills them.

/// <summary>The records of a run as plain classes that any serializer can read and write.</summary>
static class RunRecords
{
    /// <summary>
    /// The records that stand on their own. Need, Ability, Term, Ration, Plan and Work are left out
    /// because they occur only inside others. Names such as Item mean the nested classes here, not
    /// the game's; the three wrappers are not declared here and are used as they are.
    /// </summary>
    public static readonly Type[] Kinds =
    [
        typeof(Member), typeof(Crew), typeof(Item), typeof(Consumable), typeof(Remedy), typeof(Store), typeof(Clock), typeof(Expedition),
        typeof(Workshop), typeof(Suit), typeof(Place), typeof(Flag), typeof(Day), typeof(Text), typeof(Version),
        typeof(StandardEventStatusCurrentWrapper), typeof(SurvivalCurrentStateWrapper), typeof(ExpeditionCurrentStateWrapper),
        typeof(Number), typeof(Texts),
    ];

    sealed class Need
    {
        public int NeedStatus;
        public float Value;
    }

    sealed class Ability
    {
        public string? ID;
        public float Value;
    }

    sealed class Term
    {
        public string? mTerm;
        public bool mRTL_IgnoreArabicFix;
        public int mRTL_MaxLineLength;
        public bool mRTL_ConvertNumbers, m_DontLocalizeParameters;
    }

    sealed class Member
    {
        public string? ID;
        public bool IsCaptain;
        public List<string>? CurrentStatusesID, PreviousStatusesID;
        public List<Need>? Needs;
        public bool IsLocked, ShowsEndOfGameSlide;
        public List<Term>? History;
        public List<Ability>? Attributes;
    }

    sealed class Crew
    {
        public List<string>? CharactersList;
        public int StartCrewMember;
    }

    sealed class Item
    {
        public int _level;
        public bool _isAvailable, _lock, _isOnExpedition, _isEnabled;
        public int _durability;
        public bool _isDamaged;
    }

    /// <summary>
    /// Begins like Item, but has amounts where that has durability.
    /// </summary>
    sealed class Consumable
    {
        public int _level;
        public bool _isAvailable, _lock, _isOnExpedition, _isEnabled;
        public float _amount, _plannedConsumption;
    }

    /// <summary>
    /// Much the same state as in Item under other keys, so the two cannot share a class.
    /// </summary>
    sealed class Remedy
    {
        public bool IsDamage, IsAvailable;
        public int Level;
        public bool Lock, OnExpedition, IsEnable;
    }

    /// <summary>
    /// Two lists side by side, so an ID and its amount belong together by their position.
    /// </summary>
    sealed class Store
    {
        public List<string>? ResourceID;
        public List<int>? ResourceAmount;
    }

    sealed class Ration
    {
        public string? ConsumableRemediumID;
        public List<int>? Characters;
    }

    sealed class Clock
    {
        public List<Ration>? Entries;
    }

    sealed class Plan
    {
        public string? Destination, Character;
        public List<string>? Items;
    }

    sealed class Expedition
    {
        public bool IsActive, IsPlanned, IsOngoing, IsRepaired, IsFocusedByDesign;
        public int ElapsedExpeditionTime, Level;
        public bool ShouldReactivate;
        public string? CurrentPlanetDeck;
        public Plan? PlannedExpedition, OngoingExpedition;
        public Term? BlockedPanelTitleTerm, BlockedPanelDescriptionTerm;
        public List<string>? Destinations;
    }

    /// <summary>
    /// Item and system are named by their IDs, where the running game holds the objects themselves.
    /// </summary>
    sealed class Work
    {
        public int CraftingAction;
        public string? ItemID, SystemID;
    }

    sealed class Workshop
    {
        /// <summary>
        /// ShouldReactive is the key here, while Expedition has ShouldReactivate. Making them alike
        /// would leave one of them unread.
        /// </summary>
        public bool IsActive, IsRepaired, IsPlanned, IsOngoing, ShouldReactive, IsFocusedByDesign;
        public int CraftingLevel, CraftingTotalTime, CraftingCurrentTime;
        public Term? BlockedPanelTitleTerm, BlockedPanelDescriptionTerm;
        public Work? PlannedAction, OngoingAction;
    }

    sealed class Suit
    {
        public int _suitLevel;
        public bool _isActive;
    }

    sealed class Place
    {
        public bool Enabled, Visited;
        public List<string>? Threats, Items;
    }

    sealed class Flag
    {
        public bool Value;
    }

    sealed class Day
    {
        public int CurrentDay;
        public bool DailyEventResolved, LandedOnPlanet;
    }

    sealed class Text
    {
        public string? Value;
    }

    sealed class Version
    {
        /// <summary>
        /// A field cannot bear the name of its class, so the key is given by the attribute.
        /// </summary>
        [JsonPropertyName("Version")] public int Number;
    }

    sealed class Number
    {
        public int Value;
    }

    sealed class Texts
    {
        public List<string>? List;
    }
}

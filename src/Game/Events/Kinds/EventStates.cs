namespace Ostrel.Tolvane;

/// <summary>What the next run of an event does. Saved as a number.</summary>
public enum ETolvaneEventPhase { NONE, READY, PREPARE, ACTION, REPORT, FINISHED }

/// <summary>Where a survival event stands in its decks. Saved as a number.</summary>
public enum EEventState { NONE, ACTIVE, DISCARDED, JUNKED }

/// <summary>Which half of an expedition comes next. Saved as a number.</summary>
public enum EExpeditionStatus { NONE, BEGIN, END }

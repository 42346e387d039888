namespace Ostrel.Tolvane;

/// <summary>The day's event, drawn from a deck: it prepares, acts and reports.</summary>
public class SurvivalEvent : TolvaneEvent;
/// <summary>One expedition: how it leaves and how it comes back.</summary>
public class ExpeditionEvent : TolvaneEvent;
/// <summary>Decides whether a survival event may be drawn.</summary>
public class ConditionEvent : TolvaneEvent;
/// <summary>Runs whenever it is scheduled.</summary>
public class ReportEvent : TolvaneEvent;
/// <summary>Belongs to the ship's systems.</summary>
public class SystemEvent : TolvaneEvent;
/// <summary>Runs when a member gains, keeps or loses a status.</summary>
public class SystemStatusEvent : TolvaneEvent;

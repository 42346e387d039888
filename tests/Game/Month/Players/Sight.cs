using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

/// <summary>What a player can see of the shelter: who is there and how they are, and what stands on the shelf.</summary>
static class Sight
{
    /// <summary>One water lasts one person this many days; a soup lasts twice as long.</summary>
    const float DaysOfWater = 12, DaysOfSoup = 24;

    public static IEnumerable<Character> Family => PlanState.Crew.CharactersInGame.Where(one => one.RuntimeData.IsAlive());
    public static IEnumerable<Character> AtHome => Family.Where(one => one.RuntimeData.IsDrawnOnShip());
    public static Character Captain => PlanState.Crew.GetCaptain()!;

    public static float Water => Assets.Get<ConsumableRemedium>("items/item_water").RuntimeData.Amount;
    public static float Soup => Assets.Get<ConsumableRemedium>("items/item_food").RuntimeData.Amount;

    /// <summary>Days until something runs out.</summary>
    public static float Supplies => Math.Min(Water * DaysOfWater, Soup * DaysOfSoup) / Math.Max(1, Family.Count());

    /// <summary>The page on which a walk is planned warns of another one.</summary>
    public static bool IsWarned
    {
        get
        {
            var warning = Assets.Get<NodeFunction>("functions/journal/warning");
            warning.SetOutputValue(FunctionTextController.FUNCTION_OUTPUT_NAME, null);
            warning.Execute(null);
            return warning.GetOutputValue(FunctionTextController.FUNCTION_OUTPUT_NAME) is not null;
        }
    }

    public static bool Is(this Character member, string status) => member.RuntimeData.HasStatus("status_" + status);

    /// <summary>Durable things at home, whole and not in use.</summary>
    public static IEnumerable<string> Things => Assets.All<Item>()
        .Where(item => item.BaseRuntimeData.IsAvailable && !item.IsDamaged() && item.IsLockable()).Select(item => item.Guid);
}

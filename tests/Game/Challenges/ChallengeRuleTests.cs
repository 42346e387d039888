/*
 * Spoils challenges, rewards, skins and achievements in many places at once and expects the
 * content check to name each fault. The faults range from fields left out and lists that lack a
 * member to prizes that cannot be worn or seen and achievements that nothing gives. The single
 * test passes the table to FaultyContent, which makes the replacements and looks for the
 * sentences.
 */
namespace MurrelKovrel.Tests.Challenges;

/// <summary>
/// The words to replace carry enough of their surroundings to meet the intended challenge. The
/// brackets around reward_hat_bag, for instance, mark a whole prize list, which then grows to two
/// entries and is refused because the conclusion shows one.
/// </summary>
public class ChallengeRuleTests
{
    /// <summary>
    /// Named because many entries change this file. Their replacements come together in one text,
    /// so they must not overlap.
    /// </summary>
    const string Challenges = "assets/challenges.json";

    /// <summary>What is made wrong, and what is said about it. One check tells them all, since none hides another.</summary>
    static readonly (string File, string Old, string New, string Said)[] Faults =
    [
        (Challenges, "\"_challengeGraphic\": \"menu/challenge_list\",", "", "chl_list needs \"_challengeGraphic\""),
        (Challenges, "\"_mission\": \"challenges/sale/ms_sale\"", "\"_mission\": null", "chl_sale needs \"_mission\""),
        (Challenges, "[\"rewards/reward_hat_candle\"]", "[]", "chl_fuse needs \"_rewards\""),
        (Challenges, "\"_challengeCompleted\": \"challenges/var_hide_won\",", "", "chl_hide needs \"_challengeCompleted\""),
        (Challenges, "\"challenges/chl_moving\", \"challenges/chl_fuse\",", "\"challenges/chl_fuse\",",
            "chl_moving is missing from list_all"),
        (Challenges, "\"challenges/list_all\", \"_kind\": \"SURVIVAL\"", "\"challenges/list_all\", \"_kind\": \"SCAVENGE\"",
            "chl_sale is missing from list_shelter"),
        (Challenges, "\"_rewardName\": \"chl_manages/prize\",", "", "chl_manages needs \"_rewardName\""),
        ("assets/run.json", "\"challenges/concert/ms_concert\", ", "", "ms_concert is missing from \"run/missions\""),
        (Challenges, "[\"rewards/reward_hat_bag\"]", "[\"rewards/reward_hat_bag\", \"rewards/reward_hat_candle\"]",
            "chl_list has 2 prizes, and the conclusion shows 1"),
        ("assets/skins.json", "rewards/var_hat_labels", "skins/var_open", "unlocked by the variable of reward_hat_labels"),
        ("assets/skins.json", "rewards/var_skin_patched", "skins/var_open", "unlocked by the variable of reward_skin_patched"),
        ("templates/shelter/family/heads/any.json", "skins/status_hat_bag", "skins/status_hat_map",
            "No head has a part for status_hat_bag"),
        ("templates/shelter/pictures/table.json", "skins/skin_tablecloth", "skins/skin_table", "no child with the Skin skin_tablecloth"),
        ("assets/rewards.json", "\"_icon\": \"prizes/hat_bag_icon\",", "", "reward_hat_bag needs both of its icons"),
        ("scenes/ChallengeConclusion.json", "achievement_dark", "achievement_errand", "Nothing gives achievement_dark"),
        ("graphs/goals/goal_table.json", "achievement_plates", "achievement_coach", "Nothing gives achievement_plates"),
        ("assets/achievements.json", "\"achievements/achievement_hat\", ", "", "achievement_hat is missing from the list"),
        ("templates/menu/screens/records.json", "achievement_cat", "achievement_radio", "achievement_cat has no badge"),
    ];

    /// <summary>
    /// The sentence need not be about the file that was changed: taking ms_concert out of
    /// assets/run.json is told as a gap in "run/missions", and a head part with another skin as a
    /// status that no head shows. When a rule is reworded, the last column has to follow.
    /// </summary>
    [Fact]
    public void The_content_check_refuses_what_could_not_be_found_won_or_worn() => FaultyContent.IsRefused(Faults);
}

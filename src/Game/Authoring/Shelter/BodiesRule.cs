namespace Ostrel.MurrelKovrel;

/// <summary>Each member of the family has a body and a voice, and whatever the interface says of them can be seen in the room.</summary>
sealed class BodiesRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var member in report.All<CharacterSet>().Where(set => set.AssetPath == "run/family").SelectMany(set => set.AllCharacters))
        {
            var (template, voice) = (member.StaticData.BodyTemplate, member.StaticData.VoiceOver);
            if (voice == null || string.IsNullOrEmpty(voice.DefaultSoundEventName))
                report.Fault(member, $"{member.Guid} has no voice. Give it a \"_soundSlot\" with a sound.");
            var body = template == null ? null : template.Get<CharacterBody>();
            if (body == null) report.Fault(member, $"{member.Guid} has no body. Give it a \"_bodyTemplate\" with a CharacterBody.");
            else CheckStatuses(report, member, body);
        }
    }

    static void CheckStatuses(Report report, Character member, CharacterBody body)
    {
        var parts = body.Object.GetAllBelow<CharacterBodyPartInitializer>(inactive: true).ConvertAll(part => part.Data);
        CharacterStatus[] signs =
        [
            .. InterfaceRule.InScenes<EmptySeat>(report).Where(seat => seat.Slot.GetCharacter() == member)
                .SelectMany(seat => seat.Signs).Select(sign => sign.Status),
        ];
        foreach (var status in report.All<CharacterStatus>())
        {
            if (status.IsDead && status.AllowsDrawingInShip
                && !parts.Exists(part => part.BodyPartType.Equals(body.BaseBodyPartType) && part.RequiredStatuses.Contains(status)))
                report.Fault(body, $"{member.Guid} has no base body for {status.Guid}.");

            // What ends the game without a death happens only to captains, and only who has a captain's epilogue can be one.
            bool possible = !status.EndsGameIfCaptainHasIt || status.IsDead || member.StaticData.CaptainEpilogue != null;
            bool seen = status.AllowsDrawingInShip ? parts.Exists(part => part.Tells(status)) : signs.Contains(status);
            if (status.IsVisibleInUI && possible && !seen)
                report.Fault(body, $"{member.Guid} has neither a body part nor a sign on the seat for {status.Guid}.");
        }
    }
}

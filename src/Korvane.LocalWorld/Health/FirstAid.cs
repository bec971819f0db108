/*
 * Handles first aid in two requests. The first notes patient and time in the helper's Aid record
 * and answers whether help is possible; the second revives only if it names the same patient and
 * enough time has passed. Both use Check, since helper or patient may have moved or changed in
 * between.
 */
using Korvane.Content.Triggers;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Actions.Death;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Inhabitants;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld.Health;

/// <summary>Anybody may help whoever lies there, if they take the time.</summary>
public sealed class FirstAid(Townsfolk townsfolk, Knockdowns knockdowns, Situations situations, Chronicle chronicle, Clock time)
    : INetworkReviveProviderCommands
{
    private const float Reach = 3; // metres
    /// <summary>
    /// A reanimation of 10 seconds counts from 9 seconds on.
    /// </summary>
    private const double ShareOfTime = 0.9; // the request was a moment on its way

    public void CmdReviveAvailableRequest(NetworkReviveProvider provider, uint revivedPlayerNetId, ClientConnection sender)
    {
        // Asking again starts the time afresh, and asking for somebody else replaces the patient.
        var aid = sender.Player().Visit<Aid>();
        (aid.Patient, aid.Since) = (revivedPlayerNetId, time.RealTime);
        provider.Server.TargetReviveAvailableRequest(sender.Player().Answer(Check(sender.Player(), townsfolk.Find(revivedPlayerNetId))) == EResult.Success);
    }

    /// <summary>Counts when the helper has asked before, and has taken the time that first aid takes.</summary>
    public void CmdRevive(NetworkReviveProvider provider, uint revivedPlayerNetId, ClientConnection sender)
    {
        var (helper, patient) = (sender.Player(), townsfolk.Find(revivedPlayerNetId));
        var aid = helper.Visit<Aid>();
        // A wrong patient or too short a time ends it silently. Check comes last, so the helper
        // gets a notice only for what it refuses.
        if (aid.Patient != revivedPlayerNetId || time.RealTime - aid.Since < Hospitals.Config.ReanimationDuration * ShareOfTime
            || patient is null || !knockdowns.IsLying(patient) || helper.Answer(Check(helper, patient)) != EResult.Success) // a swimmer may have drifted off
            return;

        // Uses up the request, so another revival needs a new one and its full time.
        aid.Patient = 0;
        knockdowns.Revive(patient);
        chronicle.Tell(new(helper.Holder, Verb.Healed, $"patient {patient.OrderedId}", With: patient.Holder));
    }

    /// <summary>
    /// Null means allowed. The patient is tested first, because the reach needs somebody to measure
    /// to.
    /// </summary>
    private Refusal? Check(WorldPlayer helper, Person? patient) => patient is null || !knockdowns.IsLying(patient) ? new("_notAllowed")
        : situations.Check(helper, EPossibility.Reanimation) ?? helper.CheckReach(patient, Reach);

    /// <summary>
    /// One for each helper, who can therefore tend only one patient at a time.
    /// </summary>
    private sealed class Aid
    {
        public uint Patient { get; set; }
        public double Since { get; set; }
    }
}

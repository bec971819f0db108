/*
 * Plays first aid between two visits that share a world: one player is knocked out and the other
 * revives him. The first test ends the help early, by the patient's leaving or by somebody else's
 * revival, and expects a message and a free helper. The second does it in the water, where
 * distance breaks off the first attempt and a second one succeeds.
 */
using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Actions.Death;

namespace Korvane.Scenarios.Visiting;

public sealed class FirstAidTests
{
    [Theory]
    [InlineData(true, "_patientLeft", Label = "the patient's line breaks")]
    [InlineData(false, "_patientUp", Label = "somebody else is quicker")]
    public void Whoever_helps_somebody_up_is_told_and_free_when_there_is_nobody_left_to_help(bool leaves, string told)
    {
        using var helper = new Visit();
        helper.Enter();
        // Not a using, because one case disposes the patient in the middle of the test; the
        // finally block then skips him, so he isn't disposed twice.
        var patient = new Visit(helper);
        try
        {
            patient.Enter();
            new RingTrial(helper, patient, static _ => { }).Meet();
            patient.Say("knock");
            helper.Run(3);
            helper.Hands.Key("x");
            helper.See("_ringRevive");
            // Checked only after the revive entry has shown up, so the others aren't missing
            // merely because the ring is still closed.
            Assert.All(["_ringTrade", "_ringShowDocuments", "_ringFriend"], entry => Assert.Null(helper.Hands.Find(entry)));

            helper.ChooseOnRing("_ringRevive");
            // The help must be under way before it is cut short, or the message about its end
            // would not be put to the test.
            helper.RunUntil(() => Does<ScriptedAnimationState>());
            if (leaves)
                patient.Dispose();
            else
                patient.Say("revive");
            helper.RunUntil(() => helper.Reads(helper.Host.Texts.Get(told)));
            helper.RunUntil(() => Does<IdleState>());
        }
        finally
        {
            if (!leaves)
                patient.Dispose();
        }

        bool Does<T>() => helper.Player!.ActionStateMachine!.CurrentStateIs(typeof(T));
    }

    [Fact]
    public void Whoever_is_knocked_out_in_the_sea_comes_to_beside_a_swimmer()
    {
        using var helper = new Visit();
        helper.Enter();
        using var patient = new Visit(helper);
        patient.Enter();
        foreach (var (visit, place) in ((Visit, Vector3)[])[(helper, new(-2864, -1, -2383)), (patient, new(-2862.5f, -1, -2383))])
        {
            visit.Say("spot 1"); // on the mole
            // The player has to have arrived and stand idle before he is set into the water by
            // hand.
            visit.RunUntil(() => Vector3.Distance(visit.Player!.Position, place) < 20 && Does<IdleState>(visit));
            visit.Player!.Transform.Position = place;
            visit.RunUntil(() => Does<SwimmingState>(visit));
        }

        patient.Say("knock");
        helper.Run(2);
        Help();
        helper.Run(1);
        // They lie 1.5 apart along X, so 5 more makes about 6.5, which is too far to go on.
        helper.Player!.Transform.Position -= Vector3.UnitX * 5;
        helper.RunUntil(() => helper.Reads("Too far away"));
        helper.Player.Transform.Position += Vector3.UnitX * 5;
        helper.Run(1);
        Help();
        helper.RunUntil(() => !patient.Player!.SyncDataFromServer.IsKnocked);

        // The helper's own client has its own object for the patient, found by the network id; the
        // one in the patient's client won't do here.
        void Help() => helper.Get<ReviveService>().StartRevive(helper.Client.Objects[patient.Player!.NetworkIdentity.NetId].Object.Get<IPlayer>());

        static bool Does<T>(Visit visit) => visit.Player!.ActionStateMachine!.CurrentStateIs(typeof(T));
    }
}

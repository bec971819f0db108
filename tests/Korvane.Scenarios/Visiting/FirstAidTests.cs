using Korvane.Game.Core.Player.Actions;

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
        var patient = new Visit(helper);
        try
        {
            patient.Enter();
            new RingTrial(helper, patient, static _ => { }).Meet();
            patient.Say("knock");
            helper.Run(3);
            helper.Hands.Key("x");
            helper.See("_ringRevive");
            Assert.All(["_ringTrade", "_ringShowDocuments", "_ringFriend"], entry => Assert.Null(helper.Hands.Find(entry)));

            helper.ChooseOnRing("_ringRevive");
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
}

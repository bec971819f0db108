/*
 * Drives two phones in one world through calls whose orders cross on the way, and checks the call
 * state on which each side settles. Cross makes the first act, lets a moment pass, makes the
 * second and compares both states a second later; Ring sets up an ordinary ringing call. The steps
 * build on each other, because each begins from the state the last one left.
 */
using Korvane.Game.Core.Phone;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.Meta.VoiceChat;

namespace Korvane.Scenarios.Visiting;

public sealed class CrossedCallsTests
{
    private const uint Stranger = 2020; // answers after three seconds

    /// <summary>The second of them acts a frame after the first, before their phone can know of it.</summary>
    [Fact]
    public void Two_phones_agree_on_a_call_whatever_crosses_on_the_way()
    {
        using var ada = new Visit(microphone: true);
        using var tom = new Visit(ada);
        foreach (var visit in (Visit[])[ada, tom])
        {
            using (visit.Host.Enter())
                visit.Enter();
            visit.Say("money 50 phone");
        }

        ada.RunUntil(() => Number(ada) > 0 && Number(tom) > 0);
        // Longer than the 0.02 seconds between the two acts in Cross, so the second is made while
        // the first is still travelling.
        ada.DelaySeconds = 0.04;

        Ring(ada, tom);
        Cross(() => Answer(tom), () => HangUp(ada), ECallState.None, ECallState.None);

        ada.Run(5); // nobody rings more often
        // Two calls to each other become one, with nobody having to answer.
        Cross(() => Call(ada, Number(tom)), () => Call(tom, Number(ada)), ECallState.Active, ECallState.Active);
        // The old call ends and his new one rings, so the answer below has something to take.
        Cross(() => HangUp(ada), () => Call(tom, Number(ada)), ECallState.Requested, ECallState.Requesting);
        Answer(ada);
        ada.RunUntil(() => State(tom) == ECallState.Active);
        // She is still Requesting after the one second in Cross, as the stranger needs three to
        // answer.
        Cross(() => HangUp(tom), () => Call(ada, Stranger), ECallState.Requesting, ECallState.None);
        HangUp(ada);

        ada.Run(5);
        Cross(() => Call(tom, Number(ada)), () => Call(ada, Stranger), ECallState.Requesting, ECallState.None);
        HangUp(ada);

        ada.Run(5);
        Ring(tom, ada);
        Answer(ada);
        ada.RunUntil(() => tom.Get<VoiceService>().VoiceComms.Voices.Any(static voice => voice.IsSpeaking));

        void Cross(Action first, Action second, ECallState hers, ECallState his)
        {
            first();
            ada.Run(0.02);
            second();
            ada.Run(1);
            Assert.Equal((hers, his), (State(ada), State(tom)));
        }

        void Ring(Visit caller, Visit called)
        {
            Call(caller, Number(called));
            ada.RunUntil(() => State(called) == ECallState.Requested);
        }
    }

    private static uint Number(Visit visit) => visit.Player!.NetworkProviders.Get<INetworkPhoneProvider>()!.Number;
    private static ECallState State(Visit visit) => visit.Get<ICallService>().CallState;
    private static void Call(Visit visit, uint number) => Do(visit, calls => calls.RequestCall(number));
    private static void Answer(Visit visit) => Do(visit, static calls => calls.ResponsePhoneCall(true));
    private static void HangUp(Visit visit) => Do(visit, static calls => calls.Cancel());

    private static void Do(Visit visit, Action<ICallService> act)
    {
        // Each visit has its own host, which has to be the entered one while its service acts.
        using (visit.Host.Enter())
            act(visit.Get<ICallService>());
    }
}

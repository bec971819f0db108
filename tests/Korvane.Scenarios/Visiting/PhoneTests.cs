using Korvane.Content.Phone;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Phone;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Phone;
using Korvane.Game.UI.Phone.ScreenView;
using Korvane.Game.UI.Phone.ScreenView.Character;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

public sealed class PhoneTests
{
    [Fact]
    public void The_phone_writes_calls_and_pays_by_hand()
    {
        using var visit = new Visit(microphone: true);
        visit.Enter();
        var player = visit.Player!;
        var calls = visit.Host.Scopes.Newest.Resolve<ICallService>();
        visit.RunUntil(() => player.NetworkProviders.Get<INetworkPhoneProvider>()!.Number > 0);
        visit.RunUntil(() => player.Info.PhoneData.Messages.Count == 1); // the bank greets a newcomer
        visit.Read();
        Assert.Null(visit.Hands.Find("_noticeOpen")); // who has enough to read
        visit.Hands.Key("p");
        visit.RunUntil(() => Screen<MenuScreenView>());

        // A message to somebody whom everybody knows, and her answer.
        Press("MessagesState");
        visit.RunUntil(() => Screen<MessagesView>());
        Press("Write");
        visit.Hands.Type("Verona");
        visit.Hands.Key("tab");
        visit.Hands.Type("Is there soup?");
        visit.Click("_phoneSend");
        visit.See("_phoneWho");
        for (var i = 0; i < 3; i++)
            visit.Hands.Key("backspace");
        visit.Hands.Type("a");
        visit.Click("_phoneSend");
        visit.RunUntil(() => visit.Reads(visit.Host.Texts.Get(PhoneBook.Find(555101)!.LineKey(0))));

        // In flight mode a message stays in its field.
        visit.Get<IPhonePresenter>().IsInFlightMode = true;
        visit.Hands.Type("And bread?");
        visit.Hands.Key("enter");
        visit.RunUntil(() => visit.Reads(visit.Host.Texts.Get("_phoneOwnFlightMode")));
        Assert.DoesNotContain(player.Info.PhoneData.Messages, static message => message.Message == "And bread?");
        visit.Get<IPhonePresenter>().IsInFlightMode = false;
        visit.Hands.Key("enter");
        visit.RunUntil(() => visit.Reads(visit.Host.Texts.Get(PhoneBook.Find(555101)!.LineKey(1))));
        Assert.Null(visit.Hands.Find("_noticeOpen")); // for what stands there already

        // A note to oneself. What is refused doesn't stay there as if it had been sent, but in the field.
        visit.Hands.Key("escape");
        Press("Write");
        visit.Hands.Type($"{player.NetworkProviders.Get<INetworkPhoneProvider>()!.Number}");
        visit.Hands.Key("tab");
        visit.Say("money 10 phone");
        visit.Hands.Type("Soup");
        visit.Click("_phoneSend");
        visit.Run(0.2);
        var note = "Bread";
        for (var notes = 0; notes < 10 && !visit.Reads(visit.Host.Texts.Get("_chatTooFast")); notes++)
        {
            visit.Hands.Type(note += "!");
            visit.Hands.Key("enter");
            visit.Run(0.2);
        }

        visit.Run(0.5);
        Assert.False(visit.Reads(note));
        visit.Hands.Key("enter");
        visit.Run(0.5);
        Assert.True(visit.Reads(note));
        visit.Hands.Key("escape"); // out of the conversation, out of the app
        visit.Hands.Key("escape");
        visit.RunUntil(() => Screen<MenuScreenView>());

        // She stands in everybody's book and can't be struck out.
        Press("DialingState");
        visit.RunUntil(() => Screen<DialingView>());
        visit.Click("_phoneContacts");
        visit.ClickText("Vera");
        visit.RunUntil(() => visit.Host.Scenes.Find<EditContactView>() is { IsShowed: true });
        Assert.Null(visit.Hands.Find("_phoneDelete"));
        visit.Hands.Key("escape");

        // Whoever writes somebody down goes on when it rings, and comes to the call after that.
        visit.Hands.Key("7");
        Press("AddContact");
        visit.Hands.Type("Pip");
        visit.Say("ring 555102");
        visit.RunUntil(() => calls.CallState == ECallState.Requested);
        visit.Hands.Type("pa");
        visit.Hands.Key("enter");
        visit.RunUntil(() => Screen<Game.UI.Phone.ScreenView.CallView>());
        Press("Decline");
        visit.RunUntil(() => Screen<DialingView>());
        Assert.Equal("Pippa", visit.Get<IContactsService>().GetOrCreateContact(7).Name);

        // A call by the number keys goes on when the phone is put away.
        foreach (var digit in "2020")
            visit.Hands.Key($"{digit}");
        visit.Hands.Key("enter");
        visit.RunUntil(() => Screen<Game.UI.Phone.ScreenView.CallView>());
        visit.Hands.Key("p");
        visit.RunUntil(() => visit.Host.Scenes.Find<PhoneView>() is null);
        visit.RunUntil(() => calls.CallState == ECallState.Active);
        visit.RunUntil(() => player.SyncClientData is { AdditiveAnimationId: "phone_call", IsMicrophoneEnabled: true }); // at the ear, with moving lips
        visit.RunUntil(() => calls.CallState == ECallState.None);
        visit.RunUntil(() => player.SyncClientData is { AdditiveAnimationId: "", IsMicrophoneEnabled: false });

        // Somebody rings while nothing is open.
        visit.Say("ring 555101");
        visit.RunUntil(() => visit.Host.Scenes.Find<Game.UI.Phone.CallView>() is { Alpha: 1 });
        visit.Hands.Key("backspace");
        visit.RunUntil(() => calls.CallState == ECallState.None);
        Assert.Equal([ECallType.Missed, ECallType.Outcoming, ECallType.Missed], calls.History.Select(static call => call.Type));

        // The bank refuses more than there is, and pays the rest.
        var money = player.NetworkProviders.Get<INetworkMoneyProvider>()!;
        var before = money.GetMoney(EBalanceType.Phone);
        visit.Hands.Key("p");
        visit.RunUntil(() => Screen<MenuScreenView>());
        Press("SimState");
        visit.Click("_phoneTopUp");
        visit.Hands.Type("20");
        visit.Click("_phoneBankPay");
        visit.RunUntil(() => money.GetMoney(EBalanceType.Phone) == before + 20);

        // The phone's key puts it away on any page, also on one without a cross.
        visit.Hands.Key("p");
        visit.RunUntil(() => visit.Host.Scenes.Find<PhoneView>() is null);
        visit.Hands.Key("p");
        visit.RunUntil(() => Screen<MenuScreenView>());
        Press("CharacterState");
        visit.RunUntil(() => Screen<CharacterView>());
        visit.Hands.Key("p");
        visit.RunUntil(() => visit.Host.Scenes.Find<PhoneView>() is null);

        // Nothing slides any more, so that a click hits.
        bool Screen<T>() where T : BaseScreenView => visit.Host.Scenes.Find<PhoneView>() is { Alpha: 1 } && visit.Host.Scenes.Find<T>() is { Alpha: 1 };

        void Press(string name) => visit.Hands.Click(visit.Host.Scenes.Find<PhoneView>()!.Object.FindAllInChildren<Button>().First(button => button.Object.Name == name));
    }
}

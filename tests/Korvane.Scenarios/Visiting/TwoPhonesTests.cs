/*
 * Follows two phones through one shared world and then through a second visit to it. Meet plays
 * the first visit, with contact, messages, calls and a bank transfer, and returns what each player
 * left behind. The test then opens the same world folder again with each one's data and compares.
 * The nested Phone drives one player's phone by key and click and reads number, balance and
 * messages from the player.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Phone;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.Meta.VoiceChat;
using Korvane.Game.UI.Phone;
using Korvane.Game.UI.Phone.ScreenView;
using Korvane.Game.UI.Phone.ScreenView.Bank;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Scenarios.Visiting;

public sealed class TwoPhonesTests
{
    [Fact]
    public void Two_people_swap_numbers_write_talk_and_pay_and_find_it_all_after_a_restart()
    {
        using var world = new TempFolder();
        // Both visits of Meet are over when it returns. The world's folder belongs to this test
        // and stays, which is what makes the next visit a restart and not a new world.
        var (before, hisBefore) = Meet(world);
        using (var anna = new Visit(folder: world, data: before.Data))
        {
            using var boris = new Visit(anna, hisBefore.Data);
            var (hers, his) = (new Phone(anna), new Phone(boris));
            hers.Do(anna.Return);
            his.Do(boris.Return);
            // Three each: the bank's greeting and the two they wrote. The messages arrive some
            // time after the return, so they are awaited.
            anna.RunUntil(() => hers.Messages.Length == 3 && his.Messages.Length == 3);
            Assert.Equal(["Soup at eight?", "At nine"], hers.Messages[1..]); // after the bank's greeting
            Assert.Equal(hers.Messages, his.Messages);
            Assert.Equal((before.Number, before.Balance), (hers.Number, hers.Balance));
            Assert.Equal((hisBefore.Number, hisBefore.Balance), (his.Number, his.Balance));
            Assert.Equal("Anna", boris.Get<IContactsService>().GetOrCreateContact(hers.Number).Name);
            // She was called once. He called twice, first her and then 2020, and neither list may
            // lose or double an entry on the way.
            Assert.Equal([ECallType.Incoming], anna.Get<ICallService>().History.Select(static call => call.Type));
            Assert.Equal([ECallType.Outcoming, ECallType.Outcoming], boris.Get<ICallService>().History.Select(static call => call.Type));
        }
    }

    private static (Left Hers, Left His) Meet(TempFolder world)
    {
        // Only she has a microphone. Its tone is what he is later expected to hear.
        using var anna = new Visit(microphone: true, folder: world);
        using var boris = new Visit(anna);
        var (hers, his) = (new Phone(anna), new Phone(boris));
        foreach (var phone in (Phone[])[hers, his])
        {
            phone.Do(phone.Visit.Enter);
            phone.Visit.Say("money 50 phone");
        }

        boris.Say("money 500 bank");
        // A number of 0 means that none has arrived yet. His 500 must be there before he can send
        // 120 of it.
        anna.RunUntil(() => hers.Number > 0 && his.Number > 0 && his.Balance >= 500);

        // He saves her number and writes to her from there.
        his.Do(() =>
        {
            his.Dial(hers.Number);
            his.Press("AddContact");
            boris.Hands.Type("Anna");
            boris.Hands.Key("enter");
            boris.RunUntil(() => boris.Reads("Anna"));
            boris.Run(0.3);
            boris.ClickText("Anna");
            his.Press("WriteContact");
            boris.Hands.Type("Soup at eight?");
            boris.Click("_phoneSend");
        });
        hers.Do(() =>
        {
            anna.RunUntil(() => anna.Reads($"{his.Number}: Soup at eight?")); // in the pocket
            hers.Open<MessagesView>("MessagesState");
            // She has not saved him, so his messages stand under his number, while he finds hers
            // under "Anna".
            anna.ClickText($"{his.Number}");
            anna.Run(0.3);
            anna.Hands.Type("At nine");
            anna.Hands.Key("enter");
            hers.PutAway();
        });
        boris.RunUntil(() => boris.Reads("At nine"));

        // A call, which she answers with a double click, though the red button comes where the green one was, and ends.
        his.Do(() =>
        {
            // His phone still shows the conversation. Dial starts by opening the phone with a key,
            // so it has to be put away first.
            his.PutAway();
            his.Dial(hers.Number);
            boris.Hands.Key("enter");
        });
        anna.RunUntil(() => anna.Host.Scenes.Find<Game.UI.Phone.CallView>() is { Alpha: 1 });
        anna.Run(0.5);
        hers.Do(() => anna.Point(() =>
        {
            anna.Hands.Click(anna.Host.Scenes.Find<Game.UI.Phone.CallView>()!.Object.FindAllInChildren<Button>().First(static button => button.Object.Name == "AcceptCall"));
            // The second click waits until the call is active, when the buttons have changed under
            // the cursor. It lands where the first one did and must not hang up; the voice he
            // hears afterwards shows that the call goes on.
            anna.RunUntil(() => anna.Get<ICallService>().CallState == ECallState.Active);
            anna.Hands.Press(true);
            anna.Hands.Press(false);
        }));
        boris.RunUntil(() => boris.Get<VoiceService>().VoiceComms.Voices.Any(static voice => voice.IsSpeaking));

        // He calls somebody else in the middle of it.
        his.Do(() =>
        {
            his.PutAway();
            his.Dial(2020);
            boris.Hands.Key("enter");
        });
        // His new call ends the one with her, so she is back at None while he is already talking
        // to somebody else.
        anna.RunUntil(() => anna.Get<ICallService>().CallState == ECallState.None);
        boris.RunUntil(() => boris.Get<ICallService>().CallState == ECallState.Active);
        his.Do(() => boris.Hands.Key("backspace"));
        boris.RunUntil(() => boris.Get<ICallService>().CallState == ECallState.None);

        // Worked out before the transfer, as both balances are read live. If he had 500 and she
        // had 0, the wait below is for 380 and 120, both at the same moment.
        var (rich, poor) = (hers.Balance + 120, his.Balance - 120);
        his.Do(() =>
        {
            his.PutAway();
            his.Open<BankView>("BankState");
            boris.Click("_phoneBankTransfer");
            boris.Run(0.3);
            boris.Hands.Type(anna.Get<AccountPersistentService>().Nickname!);
            boris.Hands.Key("tab");
            boris.Hands.Type("120");
            boris.Hands.Key("enter");
            boris.Click("_popUpYes");
        });
        anna.RunUntil(() => (hers.Balance, his.Balance) == (rich, poor));

        // Taken while both visits are still running, since number and balance come from players
        // who stand in the city.
        return (Leave(hers), Leave(his));

        static Left Leave(Phone phone) => new(phone.Visit.LeaveData(), phone.Number, phone.Balance);
    }

    /// <summary>
    /// Data is the path of the folder that LeaveData kept, not its content. The next visit takes it
    /// as its own data folder.
    /// </summary>
    private sealed record Left(string Data, uint Number, ulong Balance);

    /// <summary>
    /// Each property asks the player anew, so a value can change between two reads. They need a
    /// player in the city and fail before Enter or Return is through.
    /// </summary>
    private sealed class Phone(Visit visit)
    {
        public Visit Visit => visit;
        public uint Number => visit.Player!.NetworkProviders.Get<INetworkPhoneProvider>()!.Number;
        public ulong Balance => visit.Player!.NetworkProviders.Get<INetworkMoneyProvider>()!.GetMoney(EBalanceType.Bank);
        public string[] Messages => [.. visit.Player!.Info.PhoneData.Messages.Select(static message => message.Message)];

        /// <summary>
        /// Two games run in one process, so what is done to one phone happens inside the host of
        /// its own game, which is left again even if the action throws.
        /// </summary>
        public void Do(Action act)
        {
            using (visit.Host.Enter())
                act();
        }

        /// <summary>
        /// Expects the phone to be put away, because the key has to open it. The menu must be fully
        /// shown before the app's button, named by its object, is pressed.
        /// </summary>
        public void Open<TApp>(string app) where TApp : BaseScreenView
        {
            visit.Hands.Key("p");
            visit.RunUntil(Shows<MenuScreenView>);
            visit.Run(0.3);
            Press(app);
            visit.RunUntil(Shows<TApp>);
            visit.Run(0.3);
        }

        /// <summary>
        /// Only writes the number, one key for each digit, so 2020 becomes 2, 0, 2, 0. The caller
        /// decides whether to ring it or to save it.
        /// </summary>
        public void Dial(uint number)
        {
            Open<DialingView>("DialingState");
            foreach (var digit in $"{number}")
                visit.Hands.Key($"{digit}");
        }

        public void Press(string name)
        {
            visit.Hands.Click(visit.Host.Scenes.Find<PhoneView>()!.Object.FindAllInChildren<Button>().First(button => button.Object.Name == name));
            visit.Run(0.3);
        }

        public void PutAway()
        {
            visit.Get<IPhonePresenter>().CloseView();
            visit.RunUntil(() => visit.Host.Scenes.Find<PhoneView>() is null);
        }

        /// <summary>
        /// Both the phone and the screen in it must be fully faded in; until then a click might
        /// come too early.
        /// </summary>
        private bool Shows<T>() where T : BaseScreenView => visit.Host.Scenes.Find<PhoneView>() is { Alpha: 1 } && visit.Host.Scenes.Find<T>() is { Alpha: 1 };
    }
}

/*
 * Lets two players, and the city's own numbers, write and call through the client's phone and
 * checks what each side receives. A Line wraps one citizen's phone and records its events, so the
 * tests ask for something, run the city until the other side has noticed, and compare what was
 * heard, the room and the messages. Most begin by waiting for the phone numbers, since nobody can
 * be called before these have arrived. The phones are then topped up, as messages cost money.
 */
using Korvane.Content.Phone;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player;
using Korvane.Game.Meta.Phone;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Tests.Phone;

public sealed class PhoneStoryTests : IDisposable
{
    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Two_people_write_call_talk_and_hang_up()
    {
        var (ada, tom) = (new Line(_city.Enter(1)), new Line(_city.Enter(2)));
        // The one message is the bank's greeting, which later counts include.
        _city.RunUntil(() => ada.Phone.Number > 0 && tom.Phone.Number > 0 && ada.Messages.Count == 1);
        _city.Say("money 50 phone");
        Assert.Equal(PhoneBook.Bank.Number, ada.Messages[0].Sender);

        // Whoever claims to be somebody else is still themselves.
        ada.Phone.SendMessage(new MessageData(PhoneBook.Bank.Number, tom.Phone.Number, "  See you at eight ", long.MaxValue, true, null));
        _city.RunUntil(() => tom.Messages.Count == 2);
        // The sender is Ada's real number, the spaces around the text are gone, and the flag she
        // sent as true arrives as false.
        Assert.Equal((ada.Phone.Number, "See you at eight", false), (tom.Messages[1].Sender, tom.Messages[1].Message, tom.Messages[1].IsLocalized));

        ada.Phone.RequestPhoneCall(tom.Phone.Number);
        _city.RunUntil(() => tom.Heard.Contains($"rings {ada.Phone.Number}"));
        tom.Phone.ResponsePhoneCall(true);
        // A call stands once both phones have been given the same room.
        _city.RunUntil(() => ada.Room is not null && ada.Room == tom.Room);
        tom.Phone.CancelPhoneCall();
        _city.RunUntil(() => ada.Heard.LastOrDefault() == "over");

        ada.Phone.RequestPhoneData();
        // Her own message joins the greeting only after she has asked for the phone's data.
        _city.RunUntil(() => ada.Messages.Count == 2);
        _city.Say($"mute {_city.Resolve<WorldPlayers>().All[0].OrderedId} 5 noise");
        ada.Phone.SendMessage(new MessageData(0, tom.Phone.Number, "And you know what?", 0, false, null));
        _city.Run(3);
        Assert.Equal((2, 2), (ada.Messages.Count, tom.Messages.Count)); // nothing came twice, nor from whoever is muted
    }

    [Fact]
    public void Two_who_call_each_other_talk_and_a_second_yes_changes_nothing()
    {
        var (ada, tom) = (new Line(_city.Enter(1)), new Line(_city.Enter(2)));
        _city.RunUntil(() => ada.Phone.Number > 0 && tom.Phone.Number > 0);
        _city.Say("money 50 phone");
        ada.Phone.RequestPhoneCall(tom.Phone.Number);
        // Tom calls back before any time has passed. Neither of them accepts, yet the two requests
        // must end in one shared room.
        tom.Phone.RequestPhoneCall(ada.Phone.Number);
        _city.RunUntil(() => ada.Room is not null && ada.Room == tom.Room);

        tom.Phone.ResponsePhoneCall(true);
        // Leaves time for a wrong "over" to arrive, as the next line could otherwise pass too
        // early.
        _city.Run(1);
        Assert.DoesNotContain("over", ada.Heard.Concat(tom.Heard));

        // The same answer with false, given during the call, hangs up.
        tom.Phone.ResponsePhoneCall(false);
        _city.RunUntil(() => ada.Heard.LastOrDefault() == "over");
    }

    /// <summary>Her phone knows that the first word is about the call it has hung up, so there may be no second one.</summary>
    [Fact]
    public void Whoever_calls_somebody_else_during_a_call_keeps_the_new_one()
    {
        var (ada, tom) = (new Line(_city.Enter(1)), new Line(_city.Enter(2)));
        _city.RunUntil(() => ada.Phone.Number > 0 && tom.Phone.Number > 0);
        _city.Say("money 50 phone");
        ada.Phone.RequestPhoneCall(tom.Phone.Number);
        _city.RunUntil(() => tom.Heard.Contains($"rings {ada.Phone.Number}"));
        tom.Phone.ResponsePhoneCall(true);
        _city.RunUntil(() => ada.Room is not null);
        var before = ada.Room;

        ada.Phone.CancelPhoneCall();
        // Sent straight after hanging up, so the end of the old call and the start of the new one
        // overlap. 2020 belongs to the city and picks up by itself.
        ada.Phone.RequestPhoneCall(2020);
        _city.RunUntil(() => ada.Room != before);
        // Ada hears "over" once, for the call with Tom. A second one here would concern the new
        // call, which has to go on.
        Assert.Equal(("over", 1), (tom.Heard[^1], ada.Heard.Count));

        ada.Phone.UpdateAirModeState(true); // which ends it without asking the phone's own call
        _city.RunUntil(() => ada.Heard is ["over", "over"]);
    }

    [Fact]
    public void Number_and_messages_are_there_after_a_restart()
    {
        var ada = new Line(_city.Enter(1));
        _city.RunUntil(() => ada.Phone.Number > 0 && ada.Messages.Count == 1);
        _city.Say("money 50 phone");
        ada.Phone.SendMessage(new MessageData(0, 555101, "Soup tomorrow?", 0, false, null));
        _city.RunUntil(() => ada.Messages.Count == 2); // her answer; the phone adds what it sends by itself
        var number = ada.Phone.Number;

        _city.Restart();
        var later = new Line(_city.Enter(1));
        // Three are the greeting, her question and the answer. Before the restart her client
        // showed two, without the question.
        _city.RunUntil(() => later.Messages.Count == 3);
        // Time enough for a second greeting to turn up, if there were one.
        _city.Run(3);
        Assert.Equal((number, 3), (later.Phone.Number, later.Messages.Count)); // the bank greets once
    }

    [Fact]
    public void Nobody_is_reached_who_does_not_want_to_be()
    {
        var (ada, tom) = (new Line(_city.Enter(1)), new Line(_city.Enter(2)));
        _city.RunUntil(() => ada.Phone.Number > 0 && tom.Phone.Number > 0 && tom.Messages.Count == 1);
        _city.Say("money 50 phone");

        tom.Phone.UpdateAirModeState(true);
        _city.Run(0.2);
        Write("in flight mode");
        Call();
        tom.Phone.RequestPhoneData(); // as each look at the phone does
        _city.Run(1);
        // Still the greeting alone: neither the message nor the look at the phone's data gets past
        // flight mode.
        Assert.Single(tom.Messages);
        tom.Phone.UpdateAirModeState(false);
        _city.RunUntil(() => tom.Messages.Count == 2); // it has waited

        tom.Phone.AddUserToBlackList(ada.Phone.Number);
        _city.RunUntil(() => tom.Blocked is not null);
        Write("blocked");
        Call();
        _city.Run(1);
        // The greeting and the message from flight mode: what was written while blocked hasn't
        // come.
        Assert.Equal(2, tom.Messages.Count);

        // Taking somebody off the list needs the id that came with the answer to the blocking, not
        // their phone number.
        tom.Phone.RemoveUserFromBlackList(tom.Blocked!.Value);
        _city.Run(0.2);
        ada.Phone.RequestPhoneCall(tom.Phone.Number);
        _city.RunUntil(() => tom.Heard.Contains($"rings {ada.Phone.Number}"));
        // Giving up before anybody answers reaches the other side as "gave up", not as "over".
        ada.Phone.CancelPhoneCallRequest();
        _city.RunUntil(() => tom.Heard.LastOrDefault() == "gave up");

        void Write(string text) => ada.Phone.SendMessage(new MessageData(0, tom.Phone.Number, text, 0, false, null));

        // Calls Tom and expects to be turned away without his phone ringing. Ada's earlier "over"
        // is still in the list, so it waits for the count to grow. It looks through all that Tom
        // has heard, so it can be used only before the first call that does ring.
        void Call()
        {
            var before = ada.Heard.Count;
            ada.Phone.RequestPhoneCall(tom.Phone.Number);
            _city.RunUntil(() => ada.Heard.Count > before);
            Assert.Equal("over", ada.Heard.LastOrDefault());
            Assert.DoesNotContain(tom.Heard, static heard => heard.StartsWith("rings", StringComparison.Ordinal));
        }
    }

    [Fact]
    public void The_people_of_the_city_answer_and_an_empty_phone_reaches_nobody()
    {
        var ada = new Line(_city.Enter(1));
        _city.RunUntil(() => ada.Phone.Number > 0 && ada.Messages.Count == 1);
        _city.Say("money 10 phone");
        ada.Phone.SendMessage(new MessageData(0, 555101, "Hello", 0, false, null));
        _city.RunUntil(() => ada.Messages.Count == 2);
        // The answer arrives as the key of a text and not as the text itself.
        Assert.Equal((555101u, PhoneBook.Find(555101)!.LineKey(0)), (ada.Messages[1].Sender, ada.Messages[1].Message));

        ada.Phone.RequestPhoneCall(2020);
        _city.RunUntil(() => ada.Room is not null);
        // The number hangs up by itself after a while; nobody here ends the call.
        _city.RunUntil(() => ada.Heard.LastOrDefault() == "over", 15);

        // With "Hello" that makes 13 messages for $10, so the last three can't be paid for.
        for (var i = 0; i < 12; i++)
        {
            ada.Phone.SendMessage(new MessageData(0, 555101, $"{i}", 0, false, null));
            _city.Run(1); // nobody types faster
        }

        _city.Run(4);
        // Her own messages have to be fetched before they can be counted.
        ada.Phone.RequestPhoneData();
        _city.Run(0.5);
        Assert.Equal(10, ada.Messages.Count(message => message.Sender == ada.Phone.Number)); // a dollar each

        var room = ada.Room;
        ada.Phone.RequestPhoneCall(555101);
        _city.Run(5); // longer than they take to answer
        // Room keeps its last value after a call, so an unchanged one means that no new call has
        // started.
        Assert.Equal(room, ada.Room);
    }

    [Fact]
    public void A_call_that_the_disk_refuses_is_no_matter_of_money()
    {
        var caller = _city.Enter(1);
        var (ada, tom, heard) = (new Line(caller), new Line(_city.Enter(2)), caller.HearNotices());
        _city.RunUntil(() => ada.Phone.Number > 0 && tom.Phone.Number > 0);
        _city.Say("money 50 phone");
        _city.Run(0.5);
        // Held until the test method returns, which is before Dispose closes the city.
        using var taken = File.Open(Path.Combine(_city.World.Host.Options.DataFolder, "world.json.1"), FileMode.Open, FileAccess.ReadWrite, FileShare.None); // nothing can be written there
        ada.Phone.RequestPhoneCall(tom.Phone.Number);
        _city.RunUntil(() => tom.Heard.Count > 0);
        tom.Phone.ResponsePhoneCall(true);
        _city.RunUntil(() => ada.Heard.Contains("over") && heard.Count > 0);
        // The list must match exactly, so a notice about too little money would fail the test as
        // well.
        Assert.Equal(["_noticeNotSaved"], heard);
    }

    [Fact]
    public void A_flood_reaches_nobody()
    {
        var (ada, tom) = (new Line(_city.Enter(1)), new Line(_city.Enter(2)));
        _city.RunUntil(() => ada.Phone.Number > 0 && tom.Phone.Number > 0 && tom.Messages.Count == 1);
        // Enough for all 300 messages, so it isn't the money that stops them.
        _city.Say("money 1000 phone");
        for (var i = 0; i < 300; i++)
            ada.Phone.SendMessage(new MessageData(0, tom.Phone.Number, $"{i}", 0, false, null));
        _city.Run(3);
        Assert.InRange(tom.Messages.Count, 2, 10);
        // Numbers start at 0, so the fifth message is the last to get through and the other 295
        // are dropped.
        Assert.Equal("4", tom.Messages[^1].Message);
    }

    /// <summary>
    /// One citizen's phone together with a record of what it has signalled. Rings, calls given up
    /// and calls ended go into Heard in the order they came, while a started call only sets Room.
    /// </summary>
    private sealed class Line
    {
        private readonly Citizen _citizen;

        /// <summary>
        /// Signals from before this point are missed, so a Line is made right after entering, and a
        /// new one after a restart. The citizen has to be stored first, because Phone reads it.
        /// </summary>
        public Line(Citizen citizen)
        {
            _citizen = citizen;
            Phone.CallRequested += number => Heard.Add($"rings {number}");
            Phone.CallRequestCancelled += () => Heard.Add("gave up");
            Phone.CallStopped += () => Heard.Add("over");
            Phone.CallStarted += (room, _) => Room = room;
            // A refused request sets Blocked back to null, so a value stands for the last blocking
            // that succeeded.
            Phone.UserToBlackListAdded += (isSuccess, user) => Blocked = isSuccess ? user.OrderedId : null;
        }

        public NetworkPhoneProvider Phone => _citizen.Client.LocalPlayer!.Object.Get<NetworkPhoneProvider>();
        /// <summary>
        /// What the client itself holds, so it changes only as the city's answers arrive.
        /// </summary>
        public List<MessageData> Messages => _citizen.Client.LocalPlayer!.Object.Get<IPlayer>().Info.PhoneData.Messages;
        public List<string> Heard { get; } = [];
        public string? Room { get; private set; }
        public uint? Blocked { get; private set; }
    }
}

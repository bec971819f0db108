/*
 * Leads character 1 through the story first_day and checks its steps, rewards, gifts, the borrowed
 * car and the talks. Most tests jump to a step with "quest" and its name, bring about what the
 * step waits for, either through the client's providers or by telling the Chronicle a Fact, and
 * then wait until the active node moves on. Steps are read from the client's side, money and goods
 * from the world's services. xUnit builds a new instance for each test case, so _city is fresh
 * every time, and Dispose ends it.
 */
using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Content.Phone;
using Korvane.Content.Quests;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.NPC;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.NPC;
using Korvane.LocalWorld.Phone;
using Korvane.LocalWorld.Quests;
using Korvane.LocalWorld.Vehicles.Ownership;
using Korvane.Plan;

namespace Korvane.LocalWorld.Tests.Quests;

public sealed class FirstDayTests : IDisposable
{
    /// <summary>
    /// The same number as in _city.Enter(1): garages, purses, stores and facts know the citizen by
    /// this holder.
    /// </summary>
    private static readonly Holder Ada = Holder.Character(1);

    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Fact]
    public void A_step_is_paid_once_and_the_next_one_waits_through_a_restart()
    {
        var ada = _city.Enter(1);
        _city.RunUntil(() => StepOf(ada) == "first_day/arrival/vera");
        ada.Client.LocalPlayer!.Transform.Position = _city.Resolve<Hosts>().Find(1)!.Transform.Position + Vector3.UnitX;
        _city.Run(1);
        var (talks, heard) = (ada.Client.LocalPlayer.Object.Get<NetworkNpcInteractionProvider>(), "");
        // Asking for the dialog only opens it. The step still stands a second later, and only the
        // action "listen" ends it.
        talks.RequestDialog(1, dialog => heard = dialog);
        _city.RunUntil(() => heard == "first_day vera");
        _city.Run(1);
        Assert.Equal("first_day/arrival/vera", StepOf(ada)); // she hasn't been listened to yet

        talks.RequestAction(1, "listen");
        _city.RunUntil(() => StepOf(ada) == "first_day/arrival/outfit");
        // Waited for on its own, since the reward may reach the purse later than the next step
        // reaches the client.
        _city.RunUntil(() => Purse() == 200);

        _city.Restart();
        // The client from before the restart belongs to a world that has ended, so the citizen has
        // to be fetched anew.
        ada = _city.Enter(1);
        _city.RunUntil(() => StepOf(ada) == "first_day/arrival/outfit");
        // Time for a second payment to show itself: it would make 400 out of the 200.
        _city.Run(2);
        Assert.Equal(200ul, Purse());
    }

    [Fact]
    public void What_the_disk_refuses_ends_no_step()
    {
        var ada = _city.Enter(1);
        _city.Say("quest pie");
        // Eating item 2 is what ends the step "pie", as the test of the pie below shows. Here the
        // fact is told and taken back before any time passes, and the step must stay open.
        var fact = new Fact(Ada, Verb.Ate, "item 2");
        Tell(fact);
        In(() => _city.Resolve<Chronicle>().TakeBack(fact));
        _city.Run(2);
        Assert.Equal("first_day/arrival/pie", StepOf(ada));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true, Label = "also when the world has ended meanwhile")]
    public void A_reward_that_the_disk_refuses_comes_when_there_is_room_again(bool isRestart)
    {
        _city.Enter(1);
        _city.Say("quest vera");
        _city.Run(1);
        // A folder under the name of this file makes saving fail, while the rest of the world runs
        // on. It has to be empty when it is deleted again, as Directory.Delete without recursion
        // refuses a full one.
        var file = Path.Combine(_city.World.Host.Options.DataFolder, "world.json.1");
        File.Delete(file);
        Directory.CreateDirectory(file); // nothing can be written there
        _city.Say("quest done");
        _city.Run(2);
        // The step is done by now, but its reward is held back as long as the save fails.
        Assert.Equal(0ul, Purse());

        Directory.Delete(file);
        if (isRestart)
        {
            _city.Restart();
            _city.Enter(1);
        }
        else
            In(() => _ = _city.Resolve<WorldState>().Save());
        // After a restart the reward comes without any save from the test; in the world that ran
        // on, the save just above lets it through.
        _city.RunUntil(() => Purse() == 200);
        // One more save must not pay again: the purse stays at 200.
        In(() => _ = _city.Resolve<WorldState>().Save());
        _city.Run(2);
        Assert.Equal(200ul, Purse());
    }

    [Fact]
    public void Another_jacket_comes_when_the_first_is_gone_and_after_a_while()
    {
        const uint Raincoat = 1403;
        var ada = _city.Enter(1);
        var bag = (IPlayerInventory)_city.Resolve<Stores>().Of(Ada);
        // The rows build on each other and share one bag. First the raincoat comes; then it is
        // taken away and asked for again at once, and none comes; in the third, 300 seconds have
        // passed and another one comes.
        foreach (var (loses, seconds, comes) in (ReadOnlySpan<(bool, double, bool)>)[(false, 0, true), (true, 0, false), (true, 300, true)])
        {
            if (loses)
                In(() => bag.TryRemoveClothes(EGeometry.Tors, out _));
            _city.Say("quest outfit");
            _city.Run(seconds + 0.3);
            // Chosen through the client, as a player would do it; whether the raincoat was given
            // is then read from the clothes worn in the bag.
            ada.Client.LocalPlayer!.Object.Get<NetworkQuestProvider>().SelectClothes([QuestContent.LostProperty[0]]);
            _city.Run(0.5);
            Assert.Equal(comes, bag.EquipData.ClothesData!.Any(static worn => worn.ItemId == Raincoat));
        }
    }

    [Fact]
    public void The_pie_fills_whoever_eats_it_and_so_does_what_comes_before()
    {
        var ada = _city.Enter(1);
        _city.Say("quest pie");
        var player = _city.Resolve<WorldPlayers>().All[0];
        // The step itself brings satiety to 82, which leaves 18 up to the full 100.
        _city.RunUntil(() => Satiety() == 82);
        // 82 + 8 = 90, and it stays there: the step doesn't pull satiety back to 82 once it has
        // begun.
        In(() => _city.Resolve<Bodies>().Feed(player, 8));
        _city.Run(2);
        Assert.Equal(90, Satiety());
        // 90 + 10 would fill the citizen up, so the wait is for 99, at which eating is possible
        // again.
        In(() => _city.Resolve<Bodies>().Feed(player, 10));
        _city.RunUntil(() => Satiety() == 99); // room for the pie
        In(() =>
        {
            _city.Resolve<Bodies>().Feed(player, 18);
            _city.Resolve<Chronicle>().Tell(new(Ada, Verb.Ate, "item 2"));
        });
        _city.RunUntil(() => StepOf(ada) == "first_day/wheels/kettle");
        // 99 + 18 would be 117, but satiety ends at 100.
        Assert.Equal(100, Satiety());

        int Satiety() => player.Get<NetworkHealth>().CurrentSatiety;
    }

    [Fact]
    public void Whoever_has_skipped_ahead_is_met_there()
    {
        var ada = _city.Enter(1);
        _city.Say("quest kettle");
        // The licence, the petrol and the first goods all come while "kettle" is still the active
        // step. Once that is done, the story passes over what has already been achieved and stops
        // at "shift".
        In(() => _city.Resolve<Licences>().Give(_city.Resolve<WorldPlayers>().All[0], ELicense.DriverB));
        Tell(new(Ada, Verb.Refuelled, "vehicle 1", 12));
        Tell(new(Ada, Verb.Carried, "item 381", 4, At: "port_1"));
        _city.Say("quest done");
        _city.RunUntil(() => StepOf(ada) == "first_day/harbour/shift");
        // The 4 pieces carried beforehand count towards the 10, so the step begins at 4 and not at
        // 0.
        _city.RunUntil(() => Quests(ada).Nodes["first_day/harbour/shift"] is { Progress: 4, Target: 10 });
    }

    [Fact]
    public void The_letter_is_found_however_often_it_gets_lost()
    {
        var ada = _city.Enter(1);
        _city.Say("quest kettle");
        Holder car = default;
        // The condition also remembers the vehicle: Any stops at the first one with a letter, and
        // car keeps that one for the lines below.
        _city.RunUntil(() => _city.Resolve<WorldState>().All(HolderKind.Vehicle).Any(vehicle => Letters(car = vehicle) == 1), 20);
        // Takes one piece out of the cell that holds item 320. The wait above has made sure that
        // there is such a cell, as FindIndex would otherwise give -1.
        In(() => _city.Resolve<Stores>().Change(car, static boot => boot.TryRemoveItem(boot.Data.Cells!.ToList().FindIndex(static cell => cell.MatchesId(320)), 1, out _)));
        Assert.Equal(0u, Letters(car));
        _city.RunUntil(() => Letters(car) == 1);

        uint Letters(Holder vehicle) => _city.Resolve<Stores>().Of(vehicle).GetCount(320);
    }

    [Fact]
    public void The_shift_ends_with_its_step()
    {
        var ada = _city.Enter(1);
        _city.Say("quest shift");
        _city.Say("job porter");
        _city.RunUntil(() => Job() == EJobType.Port);
        // 9 of the 10 pieces leave the job as it is. The fact further down names no amount and
        // counts as one, which makes 10 and ends step and job together.
        Tell(new(Ada, Verb.Carried, "item 381", 9, At: "port_1"));
        _city.Run(2);
        Assert.Equal(EJobType.Port, Job());
        Tell(new(Ada, Verb.Carried, "item 381", At: "port_1"));
        _city.RunUntil(() => StepOf(ada) == "first_day/harbour/wages" && Job() == EJobType.None);

        EJobType Job() => ada.Client.LocalPlayer!.Object.Get<NetworkJobsSystem>().CurrentJobType;
    }

    [Fact]
    public void Whoever_has_left_the_car_behind_is_led_back_to_it()
    {
        var ada = _city.Enter(1);
        _city.Say("quest kettle");
        var (player, car) = (_city.Resolve<WorldPlayers>().All[0], _city.Resolve<UnclesCar>());
        // Find gives null until the car stands somewhere, so its place may only be read after this
        // wait.
        _city.RunUntil(() => car.Find(player) is not null, 20);
        var place = car.Find(player)!.Value;
        GoTo(place + new Vector3(7, 0, 0));
        // From 7 away the car counts as left behind and its place is given; right beside it, the
        // answer is null.
        Assert.Equal(place, car.FindLeft(player));
        GoTo(place);
        Assert.Null(car.FindLeft(player));

        // The command brings the player near, and the client's transform then sets the exact goal
        // with its height. The pauses let the world take up each move before the next question.
        void GoTo(Vector3 goal)
        {
            _city.Say(FormattableString.Invariant($"tp {goal.X} {goal.Z}"));
            _city.Run(0.3);
            ada.Client.LocalPlayer!.Object.Transform.Position = goal;
            _city.Run(0.5);
        }
    }

    [Fact]
    public void A_car_that_is_towed_comes_back_and_its_driver_reads_so()
    {
        // Listening starts before the quest does, so that no notice can slip by.
        var heard = _city.Enter(1).HearNotices();
        _city.Say("quest kettle");
        var (player, car) = (_city.Resolve<WorldPlayers>().All[0], _city.Resolve<UnclesCar>());
        _city.RunUntil(() => car.Find(player) is not null, 20);
        _city.Say("tow");
        _city.RunUntil(() => heard.Contains("_questCarBack"), 20);
        // The car is measured from the player and not from where it was towed away: it has to come
        // back within reach.
        Assert.InRange(Vector3.Distance(car.Find(player)!.Value, player.Position), 0, 200);
    }

    [Fact]
    public void A_killed_world_brings_no_second_car_and_lends_the_first_no_longer_than_until_the_supper()
    {
        _city.Enter(1);
        // The world is saved before the car exists and then killed while the step is running, so
        // the car has to be settled again after the restart. Assert.Single then fails if a second
        // one has come.
        In(() => _ = _city.Resolve<WorldState>().Save());
        _city.Say("quest kettle");
        _city.RunUntil(() => Find() is not null, 20);
        _city.Restart(isKilled: true);
        _city.Enter(1);
        _city.RunUntil(() => Find() is not null, 20);
        var car = Assert.Single(_city.Resolve<Garages>().Of(Ada));
        Assert.True(_city.Resolve<Garages>().StateOf(car).IsLent);

        _city.Say("quest soup");
        _city.Say("quest done");
        // The loan ends with the step "soup". The world is killed straight afterwards without a
        // save from the test, and the car must still not be lent.
        _city.RunUntil(() => !_city.Resolve<Garages>().StateOf(car).IsLent);
        _city.Restart(isKilled: true);
        Assert.False(_city.Resolve<Garages>().StateOf(car).IsLent);

        Vector3? Find() => _city.Resolve<UnclesCar>().Find(_city.Resolve<WorldPlayers>().All[0]);
    }

    [Fact]
    public void Whoever_has_no_money_left_gets_petrol_all_the_same()
    {
        var ada = _city.Enter(1);
        _city.Say("quest fuel");
        _city.Say("tp gas_station_1");
        _city.Run(0.3);
        // X and Z are set by hand, while the height is kept from where the command has put the
        // player.
        ada.Client.LocalPlayer!.Transform.Position = _city.Resolve<WorldPlayers>().All[0].Position with { X = -3600, Z = -1620 };
        _city.Run(1);
        // Makes sure that the purse is empty and the step still open, so that what follows can't
        // have been paid for.
        Assert.Equal(("first_day/wheels/fuel", 0ul), (StepOf(ada), Purse()));
        _city.Say("drive kettle");
        _city.RunUntil(() => StepOf(ada) == "first_day/harbour/shift");
    }

    [Theory]
    [InlineData("vera", true)]
    [InlineData("outfit", true)]
    [InlineData("soup", false)]
    public void The_box_of_clothes_is_offered_until_one_is_dressed(string step, bool isOffered)
    {
        var offers = new List<string>();
        var ada = _city.Enter(1);
        // Subscribed before the room is entered, as the triggers are announced only once, when
        // they are added.
        ada.Client.LocalPlayer!.Object.Get<NetworkTriggerPointDetector>().TriggerAdded += trigger => offers.Add(trigger.Id);
        _city.Say($"quest {step}");
        _city.Say("enter cafe_1");
        // The till serves as proof that the triggers of the room have arrived. Without it, a
        // missing box could just mean that the test looked too early.
        _city.RunUntil(() => offers.Contains("till_cafe_1"));
        _city.Run(1);
        Assert.Equal(isOffered, offers.Contains("box_cafe_1"));
    }

    [Theory]
    [InlineData("first_day/arrival/vera", "_questWay")]
    [InlineData("first_day/arrival/outfit", "_questNoWay", Label = "it is in this room")]
    [InlineData("lighthouse", "_questWay", Label = "also for whoever sets out early")]
    public void A_way_leads_out_of_a_room_too(string step, string expected)
    {
        var ada = _city.Enter(1);
        var heard = ada.HearNotices();
        _city.Say("time 0.5");
        // The command takes the last part of the key: "first_day/arrival/vera" becomes "vera", and
        // "lighthouse" stays as it is. RequestGps below needs the whole key.
        _city.Say($"quest {step.Split('/')[^1]}");
        _city.Say("enter cafe_1");
        _city.Run(1);
        Quests(ada).RequestGps(step);
        _city.Run(1);
        Assert.Equal(expected, heard[^1]);
    }

    [Theory]
    [InlineData(1u)]
    [InlineData(8u, Label = "a neighbour, who lets the hostess speak first")]
    public void Supper_is_told_in_its_order_whoever_is_spoken_to(uint first)
    {
        var ada = _city.Enter(1);
        var (talks, heard) = (ada.Client.LocalPlayer!.Object.Get<NetworkNpcInteractionProvider>(), new List<string>());
        // Dialogs that others open and answers to the citizen's own requests go into the same
        // list, so it shows the order in which everything was heard.
        talks.RemoteDialogReceived += (_, dialog, _) => heard.Add(dialog);
        var writers = new List<uint>();
        ada.Client.LocalPlayer.Object.Get<NetworkPhoneProvider>().MessageReceived += message => writers.Add(message.Sender);
        _city.Say("quest soup");
        Tell(new(Ada, Verb.TalkedTo, "person 1")); // in the street
        _city.Run(2);
        Assert.Equal("first_day/harbour/soup", StepOf(ada));
        // Leaves an older message of person 1 waiting. Listening to that one must not count as
        // listening at supper.
        In(() => _city.Resolve<Hosts>().Call(_city.Resolve<WorldPlayers>().All[0], 1, "first_day outfit"));
        talks.RequestAction(1, "listen"); // to what she called about earlier
        _city.Run(2);
        Assert.Equal("first_day/harbour/soup", StepOf(ada));
        // What was heard up to here doesn't belong to supper and would spoil the comparison of the
        // order below.
        heard.Clear();
        // Find looks around this point and sees every change of it: first it is at the door, later
        // in the room below.
        var middle = SharedCity.GetPlanAsync().Result.StepOf(Places.Named("cafe_1"));
        _city.Say("tp cafe_1");
        _city.Run(0.3);
        ada.Client.LocalPlayer.Transform.Position = middle;
        _city.RunUntil(() => Find(1) is not null);
        SpeakTo(1); // at the door

        _city.Say("enter cafe_1");
        // The room lies straight below the door by InteriorTemplates.Depth. With middle moved
        // down, Find no longer meets whoever stands at the door above.
        middle -= Vector3.UnitY * InteriorTemplates.Depth;
        ada.Client.LocalPlayer.Transform.Position = middle;
        _city.RunUntil(() => Find(8) is not null);
        SpeakTo(first);
        _city.Run(1);
        Assert.Equal("first_day/harbour/soup", StepOf(ada)); // she hasn't finished
        // The supper has its own action: only "sit" ends the step, not the dialog before it.
        talks.RequestAction(1, "sit");
        _city.RunUntil(() => StepOf(ada) == "lighthouse");
        SpeakTo(8);
        // Whether person 1 or person 8 is spoken to first, "first_day soup" is what is heard. The
        // guest's own line comes only after the step has ended. Empty dialogs are those that close
        // a talk and are left out.
        Assert.Equal(["first_day door", "first_day soup", "first_day guest 8"], heard.Where(static dialog => dialog.Length > 0));

        _city.Run(30);
        Assert.Equal([555100u], writers); // the others sit at the table
        // Moves the lines of 555102 on for another character. The letter to Ada must still be the
        // first line, so the count is kept for each character.
        _city.Resolve<Post>().NextLineOf(555102, Holder.Character(2));
        ada.Client.Disconnect(); // whose first day is over
        _city.Run(0.3);
        // Read from the world and not from the client, which has gone: 5 letters are there now,
        // while only 555100 wrote as long as the citizen was in the city.
        var letters = _city.Resolve<PhoneLines>().Of(Ada).Messages.Where(static message => message.Sender >= 555100).ToArray();
        Assert.Equal(5, letters.Length);
        Assert.Contains(letters, static letter => letter.Message == PhoneBook.Find(555102)!.LineKey(0)); // an invitation, whatever he has told others

        void SpeakTo(uint person)
        {
            ada.Client.LocalPlayer.Transform.Position = Find(person)!.Transform.Position;
            _city.Run(0.5);
            talks.RequestDialog(person, heard.Add);
            _city.Run(0.5);
        }

        // The id alone isn't enough, as person 1 is met both at the door and in the room. Only
        // somebody within 20 of middle counts.
        NetworkNpc? Find(uint person) =>
            ada.Client.Host.Scenes.FindAll<NetworkNpc>().FirstOrDefault(npc => npc.Id == person && Vector3.Distance(npc.Transform.Position, middle) < 20);
    }

    [Theory]
    [InlineData("outfit", 1u)]
    [InlineData("theory", 5u)]
    [InlineData("shift", 2u)]
    public void What_somebody_says_at_the_end_of_a_step_waits_until_it_is_heard(string step, uint person)
    {
        var ada = _city.Enter(1);
        var (talks, heard) = (ada.Client.LocalPlayer!.Object.Get<NetworkNpcInteractionProvider>(), new List<string>());
        talks.RemoteDialogReceived += (_, dialog, _) => heard.Add(dialog);
        _city.Say($"quest {step}");
        _city.Say("quest done");
        // The dialog opens by itself when the step ends, without a request from the citizen.
        _city.RunUntil(() => heard.Count == 1); // and closed at once
        _city.Say($"meet {person}");
        _city.Run(0.3);
        ada.Client.LocalPlayer.Transform.Position = _city.Resolve<Hosts>().Find(person)!.Transform.Position;
        _city.Run(0.5);
        SpeakToThem();
        talks.RequestAction(person, "listen");
        _city.Run(0.5);
        SpeakToThem();
        // For "outfit" and person 1 this reads: "first_day outfit" when the step ends, the same
        // again on asking, as nobody has listened yet, and "host 1" once "listen" has been sent.
        Assert.Equal([$"first_day {step}", $"first_day {step}", $"host {person}"], heard);

        void SpeakToThem()
        {
            talks.RequestDialog(person, heard.Add);
            _city.Run(0.5);
        }
    }

    private static NetworkQuestProvider Quests(Citizen citizen) => citizen.Client.LocalPlayer!.Object.Get<NetworkQuestProvider>();

    /// <summary>
    /// The client's view, which follows the world with a delay; a new step is therefore waited for
    /// with RunUntil.
    /// </summary>
    private static string StepOf(Citizen citizen) => Quests(citizen).ActiveNodeKey;

    private ulong Purse() => _city.Resolve<Purses>().Get(Ada);

    private void Tell(Fact fact) => In(() => _city.Resolve<Chronicle>().Tell(fact));

    /// <summary>
    /// The world is held only while act runs. A task that act starts without awaiting may end
    /// later, so callers let time pass before they look at its outcome.
    /// </summary>
    private void In(Action act)
    {
        using (_city.World.Host.Enter())
            act();
    }
}

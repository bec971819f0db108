/*
 * Plays the radial menu with keys and a gamepad in simulated visits and checks what its entries
 * cause. Each test builds its own Visit; a second one made from the first plays another person in
 * the same surroundings. Input goes through Hands, and RunUntil polls for the effect, since it may
 * take frames to arrive. In the longest test, Go opens a ring and picks a way through it, Try
 * demands a new text on either screen, and Close escapes until no view holds the cursor, which the
 * next key press relies on.
 */
using System.Numerics;
using Korvane.Game.Core.AnimationPlaying;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Trade;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Trade;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

public sealed class RingTests
{
    [Fact]
    public void Keys_alone_open_each_ring_and_choose_from_it()
    {
        using var visit = new Visit();
        visit.Enter();
        var (player, rings) = (visit.Player!, visit.Get<RadialMenuService>());

        Press("tab");
        visit.See("_ringBag");
        visit.ChooseOnRing("_ringGestures");
        visit.ChooseOnRing("_emote_wave");
        Assert.True(visit.Get<AnimationPlayingService>().IsPlaying);
        Assert.False(rings.IsOpen);

        visit.Run(1);
        Press("escape"); // one thing at a time
        visit.Run(1);
        Assert.False(visit.Get<AnimationPlayingService>().IsPlaying);
        // The same escape that ended the wave must not also have brought up the menu.
        Assert.False(visit.Get<IViewService>().GetViewProvider<MenuViewProvider>().IsReady);

        visit.Say("join army");
        visit.Say("work army on");
        visit.Run(1);
        Press("tab");
        visit.See("_ringGuardStart"); // a soldier finds more on it
        Press("tab");

        visit.Say("car saffron");
        visit.RunUntil(() => visit.Host.Scenes.Find<IVehicle>() is { IsInitialized: true });
        var car = visit.Host.Scenes.Find<IVehicle>()!;
        // Only a flip is demanded later, so the test holds whether the car arrives locked or open.
        var isLocked = car.NetworkVehicle.IsLocked;
        // The offset keeps the player from landing inside the car. A car at X 10.4 and Z -3.2
        // gives "tp 16 -3", 5.6 units away on the flat and well within the 12 awaited below.
        visit.Say(FormattableString.Invariant($"tp {car.Transform.Position.X + 6:0} {car.Transform.Position.Z:0}"));
        visit.RunUntil(() => Vector3.Distance(car.Transform.Position, player.Position) < 12);
        // Borrowed for its Look alone: that method touches neither the friend nor the callback, so
        // the same visit twice and an empty action will do.
        new RingTrial(visit, visit, static _ => { }).Look((Car)car);
        Press("x");
        visit.ChooseOnRing("_ringLock");
        visit.RunUntil(() => car.NetworkVehicle.IsLocked != isLocked);

        void Press(string key) => RingTests.Press(visit, key);
    }

    [Fact]
    public void One_stick_points_at_an_entry_while_the_other_walks()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Run(1);
        var (place, pad, camera) = (visit.Player!.Position, visit.Hands.Input.State, visit.Get<ICameraService>());
        pad.Device = InputDevice.Gamepad;
        visit.Hands.Pad("leftShoulder");
        visit.See("_ringBag");
        var ahead = camera.Transform!.Forward;
        // The stick is almost fully out, yet the camera may hardly turn: 0.05 between two unit
        // vectors is about 3 degrees.
        pad.Write("gamepad/rightStick", new Vector2(0.8f, -0.5f));
        visit.Run(2);
        Assert.InRange(Vector3.Distance(ahead, camera.Transform.Forward), 0, 0.05f);

        // The stick is centred before south is pressed, so the entry it last pointed at has to
        // stay picked during a walk of more than 2 units. Only then does the next ring show the
        // wave.
        pad.Write("gamepad/rightStick", Vector2.Zero);
        pad.Write("gamepad/leftStick", Vector2.UnitY);
        visit.RunUntil(() => Vector3.Distance(visit.Player.Position, place) > 2);
        pad.Write("gamepad/leftStick", Vector2.Zero);
        visit.Hands.Pad("south");
        visit.See("_emote_wave");

        pad.Write("gamepad/rightStick", new Vector2(0.6f, 0.8f));
        visit.Run(0.5);
        pad.Write("gamepad/rightStick", Vector2.Zero);
        visit.Hands.Pad("south");
        var wave = visit.Get<AnimationPlayingService>();
        visit.RunUntil(() => wave.IsPlaying);
        // The wave has to end by itself. The deadline is part of the condition, so a wave that
        // goes on fails at the assertion below.
        var end = visit.Host.Time.RealTime + 5;
        visit.RunUntil(() => !wave.IsPlaying || visit.Host.Time.RealTime > end);
        Assert.False(wave.IsPlaying);
    }

    [Fact]
    public void Whoever_opens_a_message_while_trading_keeps_nobody_waiting()
    {
        using var visit = new Visit();
        visit.Enter();
        using var friend = new Visit(visit);
        friend.Enter();
        friend.RunTo(visit.Player!.Position + visit.Player.Forward * 2);
        visit.Say($"trade {friend.Player!.OrderedPlayerId}");
        friend.Click("_popUpYes");
        visit.See("_tradeTitle");
        friend.See("_tradeTitle");

        var seen = default(TradeData);
        // The friend's own provider reports the trade from the friend's side, so OtherMoney and
        // OtherReady are what the first visitor has offered.
        friend.Player.NetworkProviders.Get<INetworkTradeProvider>()!.TradeRefreshed += data => seen = data;
        foreach (var amount in (uint[])[50, 60])
        {
            // The money field is known by a zero in its text. That still finds it in the second
            // round, when it holds 50.
            visit.Hands.Click(visit.Host.Scenes.Find<TradeView>()!.Object.FindAllInChildren<TextInput>().Find(static field => field.Text.Contains('0'))!);
            visit.Hands.Type($"{amount}");
            visit.Click("_tradeReady"); // one click, also after a second thought
            // Amount and readiness are compared together, so a readiness left over from the first
            // round, (50, Ready), can't pass for (60, Ready).
            friend.RunUntil(() => (seen.OtherMoney, seen.OtherReady) == (amount, ETradeReadyState.Ready));
        }

        friend.Say("sms Soup at eight?");
        friend.Click("_noticeOpen");
        // Both are needed: the one left behind is told why, and the trade window is gone.
        visit.RunUntil(() => visit.Reads("The other side has left") && visit.Hands.Find("_tradeTitle") is null);
    }

    [Fact]
    public void Every_entry_for_oneself_another_person_and_a_car_answers_to_keys()
    {
        using var visit = new Visit();
        visit.Enter();
        using var friend = new Visit(visit);
        friend.Enter();
        visit.Run(8); // until the notices of the arrival are gone
        foreach (var entry in (string[])["_ringBag", "_ringPhone", "_ringQuests", "_ringDocuments", "_ringStuck"])
            Try("tab", entry);

        friend.RunTo(visit.Player!.Position + visit.Player.Forward * 4);
        visit.RunTo(friend.Player!.Position);
        visit.See("_offerPerson");
        // Each inner array is one way through the rings; the last one passes _ringTrade to reach
        // _ringSwap.
        foreach (var question in (string[][])[["_ringShowDocuments"], ["_ringFriend"], ["_ringTrade", "_ringSwap"]])
        {
            Try("x", question);
            visit.Run(6); // nobody asks the same person again at once
        }

        var money = friend.Player.NetworkProviders.Get<INetworkMoneyProvider>()!;
        var cash = money.GetMoney(EBalanceType.Cash);
        // Go is enough here, because the exact balance is better proof than a new text would be.
        Go("x", "_ringTrade", "_ringCash100");
        friend.RunUntil(() => money.GetMoney(EBalanceType.Cash) == cash + 100);

        visit.Say("tp shop_1");
        visit.Read();
        visit.Say("drive saffron");
        visit.RunUntil(() => visit.Get<IVehicleInteractionService>().InVehicle);
        visit.Run(2);
        var car = (Car)visit.Get<IVehicleInteractionService>().Vehicle!;
        foreach (var entry in (string[])["_ringSeats", "_ringDrift", "_ringPapers"])
            Try("x", entry);
        var (isLit, isLocked) = (car.Controller.LowBeam, car.NetworkVehicle.IsLocked);
        Go("x", "_ringLights");
        visit.RunUntil(() => car.Controller.LowBeam != isLit);
        Close();
        Go("x", "_ringLock");
        visit.RunUntil(() => car.NetworkVehicle.IsLocked != isLocked);
        Close();
        visit.Hands.Key("f");
        // Being out of the car isn't enough: the transition must be over too before the car's ring
        // is tried from outside.
        visit.RunUntil(() => visit.Get<IVehicleInteractionService>() is { InVehicle: false, IsInTransition: false });
        foreach (var entry in (string[])["_ringBootOpen", "_ringRefuel", "_ringPapers"])
            Try("x", entry);

        void Go(string key, params string[] way)
        {
            Press(visit, key);
            Array.ForEach(way, visit.ChooseOnRing);
        }

        // Compares the texts on both screens before and after. Entries of the ring itself begin
        // with _ring and don't count as an answer, else merely opening it would pass. The 30
        // seconds end the wait, so that the message can name the last entry of the way.
        void Try(string key, params string[] way)
        {
            var before = Read();
            Go(key, way);
            var end = visit.Host.Time.RealTime + 30;
            visit.RunUntil(() => visit.Host.Time.RealTime > end || Read().Any(text => !before.Contains(text) && !text.StartsWith("_ring", StringComparison.Ordinal)));
            Assert.True(visit.Host.Time.RealTime <= end, $"Nothing answers to {way[^1]}");
            Assert.DoesNotContain("_ringNotYet", Read());
            Close();
        }

        // Clocks and distances tick by themselves.
        HashSet<string> Read() => [.. ((Visit[])[visit, friend]).SelectMany(static who => who.Hands.Interface.Canvases)
            .SelectMany(static canvas => canvas.Object.FindAllInChildren<Label>()).Select(static label => label.Key is { Length: > 0 } key ? key : label.Text)
            .Where(static text => text.Length > 3 && !text.Any(char.IsDigit))];

        // Escapes on both screens, since a question may have opened a view at the friend's. Eight
        // presses are allowed; a view still visible after them fails the test instead of looping
        // on.
        void Close()
        {
            foreach (var who in (Visit[])[visit, friend])
            {
                who.Read();
                for (var tries = 0; who.Hands.Interface.Canvases.Any(static canvas => canvas is BaseView { FreesCursor: true, IsVisible: true }); tries++)
                {
                    Assert.True(tries < 8, "Escape closes nothing");
                    who.Hands.Key("escape");
                    who.Read();
                }
            }
        }
    }

    private static void Press(Visit visit, string key)
    {
        visit.Read();
        visit.Hands.Key(key);
        visit.Read();
    }
}

/*
 * Takes ways through the radial menu and judges each by whether a new sign appears. Signs are
 * strings from three sources: labels on both visitors' canvases, the state of the two people and
 * the state of Car. Try counts them, presses the key, chooses the entries, then polls until some
 * count has grown or Patience has run out, and closes what was opened. Meet and Look prepare ways
 * that need a person or a car, by turning the player until the special interaction selects one.
 */
using System.Numerics;
using Korvane.Game.Core.AnimationPlaying;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.RadialMenu;
using Quillon.Interface;
using Quillon.Maths;

namespace Korvane.Scenarios.Visiting;

/// <summary>Takes one entry after the other with keys alone, beside a friend who may be asked.</summary>
internal sealed class RingTrial(Visit visit, Visit friend, Action<string> tell)
{
    private const double Patience = 20; // seconds

    private readonly RadialMenuService _rings = visit.Get<RadialMenuService>();

    /// <summary>
    /// While this is null or its object is destroyed, no car signs are read, so a way whose only
    /// effect is on the car would count as unanswered.
    /// </summary>
    public Car? Car { get; set; }

    public void Try(string[] ways) => Array.ForEach(ways, Try);

    /// <param name="way">The key that opens the ring, and an entry for each ring on the way; a star for the first that can be chosen.</param>
    public void Try(string way)
    {
        foreach (var who in (Visit[])[visit, friend])
            who.Get<INotificationService>().Dismiss(); // else a late one would pass for the answer
        visit.Read();
        // Counted before the key, so whatever the ring sets off shows as a difference. "x
        // _ringTrade _ringSwap" becomes the key x and two entries.
        var (before, keys, answers) = (CountSigns(), way.Split(' '), Array.Empty<string>());
        Press(keys[0]);
        Assert.True(_rings.IsOpen, $"Nothing opens for {way}");
        foreach (var entry in keys.Skip(1))
            visit.ChooseOnRing(entry);

        var end = visit.Host.Time.RealTime + Patience;
        visit.RunUntil(() =>
        {
            // Only growth counts. A second label with the same text (1 to 2) answers, a vanished
            // one doesn't, and a changed state does because its string is new: "plays True" goes
            // from 0 to 1.
            answers = [.. CountSigns().Where(sign => sign.Value > before.GetValueOrDefault(sign.Key)).Select(static sign => sign.Key)];
            return answers.Length > 0 || visit.Host.Time.RealTime > end;
        });
        // Told before the assertions, so a way that fails is reported as well.
        tell($"{way}: {string.Join(", ", answers.Take(3))}");
        Assert.True(answers.Length > 0, $"Nothing answers to {way}");
        // A refusal is a new sign too, so it has to be ruled out separately.
        Assert.DoesNotContain(answers, answer => answer == visit.Host.Texts.Get("_ringNotYet") || answer == visit.Host.Texts.Get("_notAllowed"));
        Close();
    }

    /// <summary>Both stand before each other.</summary>
    public void Meet()
    {
        var place = visit.Player!.Position - visit.Player.Forward * 3; // before one may stand a car
        // Invariant formatting keeps the decimal point in every culture: 12.34 is sent as 12.3,
        // not as 12,3.
        friend.Say(FormattableString.Invariant($"tp {place.X:0.0} {place.Z:0.0}"));
        friend.Read();
        visit.RunTo(friend.Player!.Position);
        Look<PlayerTriggerMarker>(() => friend.Player!.Position);
    }

    public void Look(Car car)
    {
        // Stops 2.2 units from the car's centre, on the side the player comes from: with the car
        // at X 10 and the player at X 20, that is X 12.2. The player must not already stand at the
        // centre, as normalizing a zero vector gives NaN.
        visit.RunTo(car.Transform.Position + Vector3.Normalize((visit.Player!.Position - car.Transform.Position).X0Z()) * 2.2f);
        Look<VehicleTriggerMarker>(() => car.Transform.Position);
    }

    /// <summary>
    /// The place is asked for and faced anew on each poll, so a target that moves is followed. The
    /// wait ends only when the selected marker is of type T; another kind of marker in front
    /// doesn't do.
    /// </summary>
    private void Look<T>(Func<Vector3> place) where T : ITriggerMarker => visit.RunUntil(() =>
    {
        visit.Player!.Transform.Rotation = Rotations.Look((place() - visit.Player.Position).X0Z());
        visit.Get<ICameraService>().LookAhead();
        return visit.Get<TriggerInteractionService>().TryGetInteractionButtonController(EInteractionController.Special, out var offer) && offer.Selected is T;
    });

    private void Press(string key)
    {
        visit.Read();
        visit.Hands.Key(key);
        visit.Read();
    }

    /// <summary>
    /// The friend's views are closed too, because an answer may have opened there. Leaving one open
    /// would disturb the next way.
    /// </summary>
    private void Close()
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

    /// <summary>What can be read, and what has changed about people and the car.</summary>
    private Dictionary<string, int> CountSigns() => ReadTexts().Concat(ReadPeople()).Concat(ReadCar()).CountBy(static sign => sign).ToDictionary();

    /// <summary>Clocks and distances tick by themselves, but a notice may have a number in it.</summary>
    private IEnumerable<string> ReadTexts() => ((Visit[])[visit, friend]).SelectMany(static who => who.Hands.Interface.Canvases).Where(static canvas => canvas is not RadialMenuView)
        .SelectMany(static canvas => canvas.Object.FindAllInChildren<Label>().Select(static label => label.Key is { Length: > 0 } key ? key : label.Text)
            .Where(text => text.Length > 3 && (canvas is NotificationView || !text.Any(char.IsDigit))));

    private IEnumerable<string> ReadPeople()
    {
        yield return $"plays {visit.Get<AnimationPlayingService>().IsPlaying}";
        var (state, cash) = (friend.Player!.SyncDataFromServer, friend.Player.NetworkProviders.Get<INetworkMoneyProvider>()!.GetMoney(EBalanceType.Cash));
        // Everything is packed into one string, so a change in any single value, such as 100 more
        // in cash, makes a new sign.
        yield return $"friend {state.IsHandcuffed} {state.IsKnocked} {state.ConvoyData.State} {state.VehicleNetId} {cash}";
    }

    private IEnumerable<string> ReadCar()
    {
        if (Car is not { Transform.Object.IsDestroyed: false, NetworkVehicle: var car, Controller: var lamps, NetworkSeats: var seats })
            yield break;

        yield return $"car {car.IsLocked} {car.IsInventoryLocked} {car.IsHoodLocked} {car.IsDriftModeActive} {car.IsEmergencyLightsActive}";
        // Above 0.9 the car leans less than about 26 degrees. Small swaying therefore makes no
        // sign, while setting an overturned car upright does.
        yield return $"stands {Car.Transform.Up.Y > 0.9f}";
        yield return $"seats {string.Join(' ', seats.GetSeatsData().Select(static seat => seat.State))}";
        yield return $"lamps {lamps.LowBeam} {lamps.HighBeam} {lamps.Indicators}";
    }
}

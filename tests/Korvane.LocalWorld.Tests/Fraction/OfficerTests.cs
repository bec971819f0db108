/*
 * Builds the police service on an officer's client and checks which refusal is shown when several
 * apply. The constructor enters Ada as an officer on shift and Ben as a citizen, gives the service
 * Ada as its local player and Notices as its outlet, and starts it. Tests then place Ben with
 * Stand or change his state with Arrest, and Hear performs one action and returns the key of the
 * message it caused.
 */
using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.Game.Meta.Fraction.Police;
using Korvane.Game.UI.Notification;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Tests.Fraction;

/// <summary>What an officer's own machine refuses before anybody is asked.</summary>
public sealed class OfficerTests : IDisposable
{
    private readonly TestCity _city = new();
    private readonly Citizen _ada, _ben;
    private readonly IPlayer _officer, _citizen; // both as Ada sees them
    private readonly Notices _notices = new();
    private readonly PoliceFractionService _service;

    public OfficerTests()
    {
        _ada = _city.Enter(1);
        _city.Say("join police 2");
        _city.Say("shift");
        _ben = _city.Enter(2, isOwner: false);
        _officer = _ada.Client.LocalPlayer!.Object.Get<IPlayer>();
        // Ben is found in Ada's client by his net id, because the service judges the objects that
        // her client holds and not those of his own.
        _citizen = _ada.Client.Objects[_ben.Client.LocalPlayer!.NetId].Object.Get<IPlayer>();
        var own = new Somebody(_officer);
        _service = new PoliceFractionService(own, new(own), _notices, new GameConfig<PoliceFractionServiceConfig>(new ReadyConfigs(new PoliceFractionServiceConfig
        {
            YouAreTooFarAwayNotify = Say("far"), YouHandcuffedNotify = Say("cuffed"), CitizenAlreadyArrested = Say("arrested"), ActionNotAvailable = Say("denied"),
        })));
        _service.OnScopeStart();
    }

    public void Dispose() => _city.Dispose();

    [Fact]
    public void The_first_reason_counts()
    {
        var tickets = 0;
        _service.TicketStarted += (_, _) => tickets++;
        // Sides of 4.01 and 3 make about 5.008 and sides of 4 and 3 make 5, so the two places lie
        // just beyond and just within a reach of five.
        Stand(new(4.01f, -3, 0));
        Assert.Equal("far", Hear(_service.PutOnHandcuffs));
        Assert.Equal("", Hear(_service.IssueTicket)); // a voice reaches farther than a hand

        Arrest(_citizen);
        Stand(new(4.01f, -3, 0));
        Assert.Equal("far", Hear(_service.ConvoyRequest));
        Stand(new(4, -3, 0));
        Assert.Equal(("arrested", "arrested"), (Hear(_service.ConvoyRequest), Hear(_service.IssueTicket)));

        _city.Say("cuffs on");
        _city.Run(0.3);
        // OpenGovermentTablet takes no target, so its refusal comes from the cuffs on the officer
        // herself.
        Assert.Equal(("cuffed", "cuffed"), (Hear(_service.PutOnHandcuffs), Hear(_ => _service.OpenGovermentTablet())));
        _city.Say("join none");
        _city.Run(0.3);
        // Out of the police and still cuffed, she is told of the missing right by one action and
        // of the cuffs by the other, so the order of checks differs between them.
        Assert.Equal(("denied", "cuffed"), (Hear(_service.PutOnHandcuffs), Hear(_service.SearchForIllegalRequest)));
        // The ticket for the free Ben started; the one refused because of his arrest must not
        // raise the event.
        Assert.Equal(1, tickets);
    }

    private void Stand(Vector3 away) => _citizen.Transform.Position = _officer.Position + away;

    /// <summary>Empty when it was not refused.</summary>
    private string Hear(Action<IPlayer> act)
    {
        // Cleared first, or an action that is let through would seem to repeat the refusal before
        // it.
        _notices.Last = "";
        act(_citizen);
        return _notices.Last;
    }

    /// <summary>
    /// The state is set on the server's object, and the 0.3 seconds carry it to Ada's client, where
    /// the service looks.
    /// </summary>
    private void Arrest(IPlayer who)
    {
        using (_city.World.Host.Enter())
        {
            _city.Resolve<WorldPlayers>().FindObject(who.NetworkIdentity.NetId)!.Get<SyncDataFromServer>().Server.ConvoyData =
                new(EConvoyState.Arrested, default, default, default);
        }

        _city.Run(0.3);
    }

    private static NotificationConfig Say(string key) => new() { LocalizationKey = key };

    private sealed class Notices : INotificationService
    {
        public string Last { get; set; } = "";
        public void AddNotification(NotificationConfig notification) => Last = notification.LocalizationKey;
        /// <summary>
        /// Messages are expected through the overload above; these throw so that one sent another
        /// way is not mistaken for silence.
        /// </summary>
        public void AddNotification(NotificationMessage notificationMessage) => throw new NotSupportedException();
        public void AddNotification(NotificationData data) => throw new NotSupportedException();
        public void Dismiss() => throw new NotSupportedException();
    }

    private sealed class Somebody(IPlayer player) : ILocalPlayerProvider
    {
        public bool ContainsPlayer => true;
        public IPlayer Player => player;
        /// <summary>
        /// Subscribers can be dropped because the player exists from the start and
        /// GetPlayerOnSpawned calls back at once.
        /// </summary>
        public event Action<IPlayer>? Spawned { add { } remove { } }

        public IPlayer GetPlayerOnSpawned(Action<IPlayer>? onSpawned)
        {
            onSpawned?.Invoke(player);
            return player;
        }
    }
}

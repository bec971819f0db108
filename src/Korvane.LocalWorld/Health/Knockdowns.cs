using System.Numerics;
using Korvane.Content.City;
using Korvane.Game.Core.Player.Actions.Death;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Accounts;
using Korvane.LocalWorld.Money;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Possibilities;
using Korvane.LocalWorld.Travel;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Health;

/// <summary>Whoever is knocked out lies there until somebody helps, an ambulance comes, or they give up and wake in hospital.</summary>
public sealed class Knockdowns(WorldPlayers players, Bodies bodies, Permissions permissions, Purses purses, Travels travels,
    Ambulance ambulance, Casualties casualties, NetworkServer server, ICharacterBook characters, FrameTasks tasks, Clock time)
    : IScopeStart, INetworkDeathProviderCommands, INetworkReviveProviderCommands
{
    private const string Reason = "knocked out";
    private const float HelpingDistance = 3, PushPerHit = 120; // metres, newton seconds
    private const ulong HospitalBill = 250, AmbulanceBill = 400;

    private readonly DeathConfig _config = Hospitals.Config;
    private readonly Dictionary<WorldPlayer, Knockdown> _knockdowns = [];
    private readonly Dictionary<WorldPlayer, (uint Patient, double Since)> _firstAid = [];

    public void OnScopeStart()
    {
        bodies.Exhausted += KnockOut;
        players.Spawning += player =>
        {
            if (characters.Find(player.CharacterId)?.IsKnocked == true)
                Begin(player);
        };
        players.Leaving += player =>
        {
            _firstAid.Remove(player);
            if (_knockdowns.Remove(player, out var knockdown))
                knockdown.Needed.Cancel();
        };
    }

    public void KnockOut(WorldPlayer player, NetworkHitData hit)
    {
        if (_knockdowns.ContainsKey(player))
            return;

        Begin(player);
        var instigator = players.FindObject(hit.Instigator)?.OrderedId ?? 0;
        player.Get<NetworkDeathProvider>().Server.TargetKnockdown(
            -hit.Direction * PushPerHit, instigator, _config.TimeToPassOut, hit.HitType);
    }

    /// <summary>The player gets up where they lie.</summary>
    public void Revive(WorldPlayer player)
    {
        if (End(player))
            player.Get<NetworkDeathProvider>().Server.TargetOnRevive(false);
    }

    public void CmdRequestLeftTime(NetworkDeathProvider provider, ClientConnection sender)
    {
        if (_knockdowns.TryGetValue(sender.Player(), out var knockdown))
            provider.Server.TargetSetLeftTime(SecondsLeft(knockdown));
    }

    public void CmdCallAmbulance(NetworkDeathProvider provider, ClientConnection sender)
    {
        var player = sender.Player();
        if (!_knockdowns.TryGetValue(player, out var knockdown) || knockdown.HasCalled)
            return;

        knockdown.HasCalled = true;
        knockdown.End += _config.AmbulanceCallExtraTime;
        provider.Server.TargetSetLeftTime(SecondsLeft(knockdown));
        tasks.Detach(ambulance.SendAsync(player, _config.ReanimationDuration, () => Treat(player), knockdown.Needed.Token));
    }

    public void CmdPassedOut(NetworkDeathProvider provider, ClientConnection sender)
    {
        var player = sender.Player();
        if (!_knockdowns.TryGetValue(player, out var knockdown) || SecondsLeft(knockdown) > 1)
            return;

        End(player);
        provider.Server.TargetOnRevive(true); // first, or the body would be torn along
        var hospital = _config.GetNearestHospital(player.Position).Position;
        travels.SendToStreet(player, new Vector2(hospital.X, hospital.Z));
        purses.Charge(player, HospitalBill);
        player.Notify(ENotificationType.Log, "_hospitalBill", $"{HospitalBill}");
    }

    public void CmdReviveAvailableRequest(NetworkReviveProvider provider, uint revivedPlayerNetId, ClientConnection sender)
    {
        _firstAid[sender.Player()] = (revivedPlayerNetId, time.RealTime);
        provider.Server.TargetReviveAvailableRequest(CanHelp(sender.Player(), revivedPlayerNetId));
    }

    /// <summary>Counts when the helper has asked before, and has taken the time that first aid takes.</summary>
    public void CmdRevive(NetworkReviveProvider provider, uint revivedPlayerNetId, ClientConnection sender)
    {
        if (!_firstAid.Remove(sender.Player(), out var aid) || aid.Patient != revivedPlayerNetId
            || time.RealTime - aid.Since < _config.ReanimationDuration * 0.9 || !CanHelp(sender.Player(), revivedPlayerNetId))
            return;

        if (players.FindObject(revivedPlayerNetId) is { } patient)
            Revive(patient);
        else
            casualties.Revive(revivedPlayerNetId);
    }

    private void Begin(WorldPlayer player)
    {
        _knockdowns.Add(player, new Knockdown { End = time.RealTime + _config.TimeToPassOut });
        player.Get<SyncDataFromServer>().Server.IsKnocked = true;
        bodies.SetHealth(player, _config.HealthInKnockdown);
        permissions.Forbid(player, Reason, _config.BlockedPossibilities);
    }

    private bool End(WorldPlayer player)
    {
        if (!_knockdowns.Remove(player, out var knockdown))
            return false;

        knockdown.Needed.Cancel();
        player.Get<SyncDataFromServer>().Server.IsKnocked = false;
        bodies.SetHealth(player, _config.HealthInHospital);
        permissions.Allow(player, Reason, _config.BlockedPossibilities);
        return true;
    }

    private void Treat(WorldPlayer player)
    {
        Revive(player);
        purses.Charge(player, AmbulanceBill);
        player.Notify(ENotificationType.Log, "_ambulanceBill", $"{AmbulanceBill}");
    }

    private bool CanHelp(WorldPlayer helper, uint netId) =>
        server.Objects.TryGetValue(netId, out var patient) && patient.Object.Find<SyncDataFromServer>() is { IsKnocked: true }
        && helper.Get<PossibilitySyncData>().HasPossibility(EPossibility.Reanimation)
        && Vector3.Distance(patient.Transform.Position, helper.Position) <= HelpingDistance;

    private int SecondsLeft(Knockdown knockdown) => (int)Math.Ceiling(Math.Max(knockdown.End - time.RealTime, 0));

    private sealed class Knockdown
    {
        /// <summary>When the player may give up, in the world's time.</summary>
        public double End { get; set; }

        public bool HasCalled { get; set; }
        public CancellationTokenSource Needed { get; } = new();
    }
}

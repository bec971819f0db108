using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Medic;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Quillon;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Medic;

/// <summary>Who has called for a medic, and who has taken the call.</summary>
public sealed class MedicCalls(WorldPlayers players, Townsfolk townsfolk, FrameTasks tasks) : IUpdate
{
    private const int HeadStartSeconds = 40;
    private const float Nearer = 1; // metres

    private readonly List<MedicCall> _calls = [];

    public IEnumerable<WorldPlayer> OnDuty => players.All.Where(static player => Memberships.IsOnDuty(player, EFractionFeature.Medic));

    /// <summary>Those that nobody has taken yet.</summary>
    public int FreeCount => _calls.Count(static call => call.Assigned is null);

    /// <summary>Whoever goes off duty on the way, or down, leaves the call to the others.</summary>
    public void Update(float delta)
    {
        foreach (var call in _calls)
        {
            if (call.Assigned is not { } medic || (FractionPermissions.IsWorking(medic, EFractionFeature.Medic) && !medic.SyncDataFromServer.IsKnocked))
                continue;

            call.RemoveAssigned();
            Tell();
        }
    }

    /// <summary>It stays until its sender is removed. Whoever has called before, and has now fallen, keeps the medic who is coming.</summary>
    public MedicCall Open(Person sender, bool isEmergency)
    {
        var earlier = _calls.Find(call => call.Sender == sender.Get<IPlayer>());
        var coming = earlier?.Assigned;
        earlier?.Ending -= TellBoth; // it goes on
        earlier?.RemoveSender();
        MedicCall call = isEmergency ? new EmergencyMedicCall(sender.Position) : new DefaultMedicCall(sender.Position);
        call.Ending += TellBoth;
        call.MedicLeft += Tell;
        call.SenderRemoved += Close;
        _calls.Add(call);
        call.SetSender(sender.Get<IPlayer>());
        if (coming is not null)
            call.SetAssigned(coming);
        Tell();
        foreach (var medic in OnDuty.Where(medic => medic != sender && !_calls.Exists(other => other.Assigned == medic.Get<IPlayer>())))
            medic.Notify(ENotificationType.Log, "_medicCalled");
        return call;
    }

    /// <summary>
    /// Medics among the players hear of it before anybody else is sent. Comes back when none of them has taken the call in
    /// time, or whoever has it comes no nearer.
    /// </summary>
    public async Task OfferAsync(Person patient, CancellationToken needed)
    {
        if (!OnDuty.Any(medic => medic != patient))
            return;

        var call = Open(patient, isEmergency: true);
        try
        {
            var (coming, nearest) = ((IPlayer?)null, 0f);
            for (var left = HeadStartSeconds; left > 0 && OnDuty.Any(); left--)
            {
                await tasks.Delay(1, needed);
                if (call.Assigned is { } medic && Vector3.Distance(medic.Position, call.Position) is var metres && (medic != coming || metres < nearest - Nearer))
                    (left, coming, nearest) = (HeadStartSeconds, medic, metres);
            }
        }
        finally
        {
            call.RemoveSender();
        }
    }

    /// <summary>By the number that the list gives it.</summary>
    public MedicCall? Find(uint senderId) => _calls.Find(call => call.Sender?.OrderedPlayerId == senderId);

    /// <summary>Nobody is on the way to two at once.</summary>
    public void Take(MedicCall call, WorldPlayer medic)
    {
        var body = medic.Get<IPlayer>();
        foreach (var other in _calls.Where(other => other.Assigned == body))
            other.RemoveAssigned();
        call.SetAssigned(body);
        Tell();
    }

    /// <summary>The urgent and near ones first.</summary>
    public MedicCallData[] ListFor(WorldPlayer medic) => [.. _calls.Select(call => new MedicCallData(call is EmergencyMedicCall,
            (int)medic.MetresTo(call.Position), NameOf(call.Assigned), call.Sender!.OrderedPlayerId,
            NameOf(call.Sender), call.Assigned is not null, call.Position))
        .OrderBy(static call => !call.IsEmergency).ThenBy(static call => call.Distance)];

    /// <summary>Colleagues know each other, and whoever calls says the name.</summary>
    private string NameOf(IPlayer? person) => person is null ? "" : townsfolk.Find(person.NetworkIdentity.NetId)?.SentName ?? "";

    /// <summary>Nobody drives on, or waits, for nothing.</summary>
    private void TellBoth(MedicCall call)
    {
        var caller = townsfolk.Find(call.Sender!.NetworkIdentity.NetId); // null for whoever has left the city
        if (call.Assigned is not { } medic || (call.IsMedicThere && caller is not null))
            return;

        players.FindObject(medic.NetworkIdentity.NetId)?.Notify(ENotificationType.Log, "_medicCallOver");
        if (call is not EmergencyMedicCall) // that one ends when they are on their feet again
            caller?.Notify(ENotificationType.Log, "_medicNotComing");
    }

    private void Close(MedicCall call)
    {
        _calls.Remove(call);
        Tell();
    }

    private void Tell()
    {
        foreach (var medic in OnDuty)
            medic.Get<NetworkMedicFractionProvider>().Server.TargetCallsChanged();
    }
}

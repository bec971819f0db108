using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

namespace Korvane.Game.Meta.Fraction.Medic;

/// <summary>Somebody needs a medic. Servers keep it until it is answered, or the caller is gone.</summary>
public abstract class MedicCall(Vector3 position)
{
    protected const float MedicReach = 5; // metres

    private readonly HashSet<uint> _metricCountedPlayers = [];

    /// <summary>It is about to be over, and whoever has taken it still has it.</summary>
    public event Action<MedicCall>? Ending;

    /// <summary>It is over. Whoever had taken it no longer has it by then.</summary>
    public event Action<MedicCall>? SenderRemoved;

    /// <summary>It is free again, since whoever had taken it has left the city.</summary>
    public event Action? MedicLeft;

    public Vector3 Position { get; private set; } = position;

    /// <summary>The medic who has taken it; null while it is free.</summary>
    public IPlayer? Assigned { get; private set; }

    /// <summary>Null once it is over.</summary>
    public IPlayer? Sender { get; private set; }

    /// <summary>The medic has come.</summary>
    public bool IsMedicThere => Assigned is { } medic && Vector3.Distance(medic.Position, Position) <= MedicReach;

    public void SetPosition(Vector3 position) => Position = position;

    /// <summary>True once for each character.</summary>
    public bool TryCountMetric(IPlayer player) => _metricCountedPlayers.Add(player.CharacterId);

    public virtual void SetAssigned(IPlayer medic)
    {
        Assigned = medic;
        medic.Disconnecting += OnMedicLeft;
        medic.NetworkProviders.Get<INetworkMedicFractionProvider>()?.SetCallTarget(Position);
    }

    public virtual void RemoveAssigned()
    {
        if (Assigned is not { } medic)
            return;

        medic.Disconnecting -= OnMedicLeft;
        medic.NetworkProviders.Get<INetworkMedicFractionProvider>()?.RemoveCallTarget();
        Assigned = null;
    }

    public virtual void SetSender(IPlayer sender)
    {
        Sender = sender;
        sender.Disconnecting += OnSenderLeft;
    }

    public virtual void RemoveSender()
    {
        if (Sender is not { } sender)
            return;

        Ending?.Invoke(this);
        RemoveAssigned();
        sender.Disconnecting -= OnSenderLeft;
        Sender = null;
        SenderRemoved?.Invoke(this);
    }

    private void OnMedicLeft(IPlayer medic)
    {
        RemoveAssigned();
        MedicLeft?.Invoke();
    }

    private void OnSenderLeft(IPlayer sender) => RemoveSender();
}

/// <summary>Somebody lies there. It ends when the server knows that they are up again.</summary>
public sealed class EmergencyMedicCall(Vector3 position) : MedicCall(position);

/// <summary>Somebody waits for treatment: a medic has only to come, and a caller who walks off needs none.</summary>
public sealed class DefaultMedicCall(Vector3 position) : MedicCall(position)
{
    private const float SenderReach = 10; // metres

    private CancellationTokenSource? _assignCts; // each is null while nobody is watched
    private CancellationTokenSource? _senderCts;

    public override void SetAssigned(IPlayer medic)
    {
        base.SetAssigned(medic);
        _assignCts = new CancellationTokenSource();
        Host.Current.Tasks.Detach(WatchAsync(medic, distance => distance <= MedicReach, _assignCts.Token));
    }

    public override void RemoveAssigned()
    {
        Cancel(ref _assignCts);
        base.RemoveAssigned();
    }

    public override void SetSender(IPlayer sender)
    {
        base.SetSender(sender);
        _senderCts = new CancellationTokenSource();
        Host.Current.Tasks.Detach(WatchAsync(sender, distance => distance >= SenderReach, _senderCts.Token));
    }

    public override void RemoveSender()
    {
        Cancel(ref _senderCts);
        base.RemoveSender();
    }

    private static void Cancel(ref CancellationTokenSource? watch)
    {
        watch?.Cancel();
        watch?.Dispose();
        watch = null;
    }

    private async Task WatchAsync(IPlayer who, Func<float, bool> isOver, CancellationToken token)
    {
        while (!isOver(Vector3.Distance(who.Position, Position)))
        {
            if (!await Host.Current.Tasks.Delay(1, token).Quietly())
                return;
        }

        RemoveSender();
    }
}

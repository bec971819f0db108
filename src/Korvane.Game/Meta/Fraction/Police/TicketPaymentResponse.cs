using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

namespace Korvane.Game.Meta.Fraction.Police;

/// <summary>A ticket that waits for the citizen's answer. Servers keep it until then, or until one of the two has left.</summary>
public sealed class TicketPaymentResponse(IPlayer officer, IPlayer citizen, TicketInfo info) : IDisposable
{
    private readonly INetworkPoliceFractionProvider? _citizenProvider = citizen.NetworkProviders.Get<INetworkPoliceFractionProvider>();

    public event Action<TicketPaymentResponse>? TicketStatusChanged;
    public event Action<TicketPaymentResponse>? GamerDisconnecting;

    /// <summary>The officer.</summary>
    public IPlayer Player => officer;

    public IPlayer Citizen => citizen;
    public TicketInfo Info { get; set; } = info;
    public PaymentStatus Payment { get; set; }

    public void Initialize()
    {
        officer.Disconnecting += OnGamerDisconnecting;
        citizen.Disconnecting += OnGamerDisconnecting;
        _citizenProvider?.TicketStatusChanged += OnTicketStatusChanged;
    }

    public void Dispose()
    {
        officer.Disconnecting -= OnGamerDisconnecting;
        citizen.Disconnecting -= OnGamerDisconnecting;
        _citizenProvider?.TicketStatusChanged -= OnTicketStatusChanged;
    }

    /// <summary>Whoever comes back is still the same character.</summary>
    public bool IsPaymentAwaiting(IPlayer player, IPlayer other) => officer.CharacterId == player.CharacterId && citizen.CharacterId == other.CharacterId;

    private void OnGamerDisconnecting(IPlayer gamer) => GamerDisconnecting?.Invoke(this);

    private void OnTicketStatusChanged(PaymentStatus payment)
    {
        _citizenProvider?.TicketStatusChanged -= OnTicketStatusChanged; // one answer is enough
        Payment = payment;
        TicketStatusChanged?.Invoke(this);
    }
}

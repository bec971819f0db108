/*
 * Keeps one button in step with the handcuffs of the player whom the ring is about, by listening
 * to that player's convoy changes between HandleOpen and HandleClose.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;

namespace Korvane.Game.Core.RadialMenu.StateHandlers;

/// <summary>Handcuffs are put on, or taken off whoever wears them.</summary>
public sealed class HandcuffActionButtonStateHandler(Enum button, InteractWithPlayerRadialMenuButtonsHandler people) : IButtonStateHandler
{
    private SyncDataFromServer? _watched; // null while the ring is closed, or has nobody

    public event Action<int, bool>? StateChanged;

    public int ButtonId { get; } = Convert.ToInt32(button, provider: null);

    public bool IsAlternative() => people.Target is { SyncDataFromServer.IsHandcuffed: true };

    public void HandleOpen()
    {
        // Drops an earlier subscription first, so that opening twice doesn't report each change
        // twice.
        HandleClose();
        _watched = people.Target?.SyncDataFromServer;
        _watched?.ConvoyStateChanged += OnConvoyStateChanged;
    }

    public void HandleClose()
    {
        // Unsubscribes from the object remembered at opening, as Target may be somebody else or
        // nobody by now.
        _watched?.ConvoyStateChanged -= OnConvoyStateChanged;
        _watched = null;
    }

    private void OnConvoyStateChanged(ConvoyData data) => StateChanged?.Invoke(ButtonId, IsAlternative());
}

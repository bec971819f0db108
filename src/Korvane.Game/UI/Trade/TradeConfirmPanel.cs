/*
 * Puts both offers side by side for a final decision and turns its buttons into requests: back
 * asks for None, confirm asks for Confirm. It keeps no trade state of its own; Initialize repaints
 * names, money, items and buttons from the data it is given. A click changes nothing here, so the
 * panel looks different only once Initialize has run again with new data.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.Trade;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Tools;
using Quillon.Interface;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.UI.Trade;

/// <summary>The last look at both offers.</summary>
public sealed class TradeConfirmPanel : Column
{
    private readonly OfferPanel _own = new(), _other = new();
    private readonly Button _confirm;
    private readonly Widget _waiting;

    public TradeConfirmPanel() : base(gap: 20)
    {
        _confirm = new Button("_tradeConfirm", () => ReadyChangeRequested?.Invoke(ETradeReadyState.Confirm), tone: Tone.Accent) { Shortcut = "enter" };
        _waiting = new Row(gap: 10, justify: Justify.Center) { new LoadingCircle(24), new Label("_tradeWaiting") };
        Add(new Label("_tradeLastLook") { Wraps = true, Color = Palette.Dim, Width = 600 });
        Add(new Row(gap: 28, items: Align.Start) { _own, Pieces.Icon(MaterialIconKind.SwapHorizontalBold, 32, Palette.Accent), _other });
        Add(new Row(gap: 10)
        {
            new Button("_tradeBack", () => ReadyChangeRequested?.Invoke(ETradeReadyState.None)).Growing(), _confirm.Growing(), _waiting.Growing(),
        });
    }

    public event Action<ETradeReadyState>? ReadyChangeRequested;

    /// <summary>
    /// Own state decides what stands beside the back button: at Ready the confirm button, at
    /// Confirm the waiting row, at None neither.
    /// </summary>
    public void Initialize(TradeData data, string otherName, InventoryStack?[] own, InventoryStack?[] other, EGender gender, uint playerId, ItemIconsLoader icons)
    {
        // True only at Confirm: a plain Ready has brought the player here and doesn't count as the
        // final word.
        _own.Show("_tradeGive", data.Money, data.Ready == ETradeReadyState.Confirm);
        _other.ShowName(otherName);
        _other.Show(data.OtherMoney, data.OtherReady == ETradeReadyState.Confirm);
        _own.Cells.Fill(own, gender, playerId, icons);
        _other.Cells.Fill(other, gender, playerId, icons);
        (_confirm.Visible, _waiting.Visible) = (data.Ready == ETradeReadyState.Ready, data.Ready == ETradeReadyState.Confirm);
    }
}

/*
 * Switches between two layers that fill the same screen, the reel and the win panel. Prepare fills
 * the roulette once per opening, and Spin is then called for each prize and brings the reel back.
 * The roulette's events do the rest: Finished shows the prize, Stopped unlocks the actions.
 * Buttons only raise events; the subscriber carries out the choice and answers with the next Spin,
 * SetActionsInteractable or OfferClose.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Donation;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.DonationShop.Case;

/// <summary>Over the stage: the reel, then the prize and what can be done with it.</summary>
public sealed class CaseOpeningView : BaseView
{
    private const float FadeSeconds = 0.3f, PictureSize = 190, ActionHeight = 50, SideWidth = 240;

    private readonly Widget _show, _reel, _winPanel;
    private readonly Label _caseName = new() { Role = TextRole.Heading, TextAlign = 0.5f };
    private readonly Label _rest = new() { Color = Palette.Dim, TextAlign = 0.5f };
    private readonly Label _note = new() { Color = Palette.Warning, TextAlign = 0.5f }; // why it can't be taken
    private readonly CaseRoulette _roulette = new();
    private readonly CaseItemElement _prize = new(PictureSize);
    private readonly Row _actions = new(gap: 12, justify: Justify.Center);
    private readonly Label _sellPrice = new() { Role = TextRole.Strong };
    private readonly Button _takeButton, _sellButton, _giftButton, _closeButton;
    private bool _isAnimated;

    public CaseOpeningView()
    {
        FreesCursor = true;
        _giftButton = new Button("_caseKeep", () => GiftRequested?.Invoke(), Icons.Get(MaterialIconKind.GiftOutline)) { ClicksOnce = true };
        _takeButton = new Button("_caseTake", () => TakeRequested?.Invoke(), Icons.Get(MaterialIconKind.HandBackRight), Tone.Accent) { Shortcut = "enter" };
        _sellButton = new Button("_caseSell", () => SellRequested?.Invoke(), Icons.Get(MaterialIconKind.DiamondStone)) { ClicksOnce = true };
        _sellButton.Add(_sellPrice);

        // Whoever takes one after another never has another button below the pointer.
        _actions.Add(_giftButton.Sized(SideWidth, ActionHeight));
        // The panel keeps its width of 160 while the button in it is hidden, and the equal sides
        // of 240 balance it whether both are shown or neither.
        _actions.Add(new Panel { _takeButton.At(Place.Fill()) }.Sized(160, ActionHeight));
        _actions.Add(_sellButton.Sized(SideWidth, ActionHeight));
        // It stands in the same row as the others, so SetActionsInteractable locks and unlocks it
        // with them.
        _actions.Add(_closeButton = new Button("_caseClose", () => CloseRequested?.Invoke(), tone: Tone.Quiet) { Height = ActionHeight, Shortcut = "escape" });
        _winPanel = new Column(gap: 22, items: Align.Center, justify: Justify.Center)
        {
            _prize.Sized(330),
            _actions,
            _note,
        }.At(Place.Fill(new Edges(0, 110, 0, 30)));
        _reel = new Panel
        {
            _roulette.At(Place.Center()).Sized(height: 170),
            new Panel().Painted(new Surface { Fill = Palette.Accent, Corners = 2 }).Sized(3, 22).At(Place.Center(0, 104)),
            new Panel().Painted(new Surface { Fill = Palette.Accent, Corners = 2 }).Sized(3, 22).At(Place.Center(0, -104)),
        }.At(Place.Fill());
        _show = new Panel
        {
            new OneShotUIBlur(),
            new Effect(EffectKind.Snow) { Color = Palette.Accent.WithAlpha(0.3f), Amount = 0.25f, Speed = 0.3f, Grain = 40 }.At(Place.Fill()),
            new Column(gap: 4, items: Align.Center) { _caseName, _rest }.At(Place.Top(100)),
            _reel,
            _winPanel,
        }.At(Place.Fill());
        Add(_show);
        // In an animated spin Finished comes about a second before Stopped, so the prize can be
        // read before its buttons work.
        _roulette.Finished += ShowPrize;
        _roulette.Stopped += () => SetActionsInteractable(true);
    }

    public event Action? TakeRequested;
    public event Action? SellRequested;
    public event Action? GiftRequested;
    public event Action? CloseRequested;

    public override void Activate()
    {
        base.Activate();
        // The screen is already up while the case falls, so all stays hidden until Prepare. The
        // close button is hidden only here: once offered, it stays for the remaining prizes.
        _closeButton.Visible = _winPanel.Visible = _show.Visible = false;
    }

    public void Prepare(string caseName, IReadOnlyList<CaseLotView> lots)
    {
        _show.Visible = true;
        _caseName.Text = caseName;
        _roulette.SetItems(lots);
    }

    /// <param name="more">Prizes that wait behind this one.</param>
    public void Spin(CaseLotView winner, bool isAnimated, int more)
    {
        _isAnimated = isAnimated;
        SetActionsInteractable(false);
        _rest.Visible = more > 0;
        _rest.SetKey("_caseMore", more);
        _winPanel.Visible = false;
        // The fade begun for the prize before may still be running and would pull the reel's alpha
        // back to 0.
        Host.Tweens.Kill(_reel);
        _reel.Alpha = 1;
        // This has to be last. Without animation the roulette raises Finished and Stopped inside
        // this call, and the lines above would hide the win panel and lock the buttons again.
        _roulette.Spin(winner, isAnimated);
    }

    public void SetActionsInteractable(bool isInteractable) => _actions.Interactable = isInteractable;

    /// <summary>Something has failed, and nobody may be kept here by that.</summary>
    public void OfferClose() => _closeButton.Visible = true;

    private void ShowPrize(CaseLotView winner)
    {
        _prize.Setup(winner);
        _sellPrice.Text = HardCurrencyFormatter.Format(winner.Lot.SellPrice);
        // Lots that are neither vehicles nor items can only be taken, so these two buttons vanish
        // together.
        _sellButton.Visible = _giftButton.Visible = winner.IsSellable;
        _takeButton.Visible = winner.TakeBlock == ELotTakeBlock.None;
        _note.Visible = winner.TakeBlock != ELotTakeBlock.None;
        // The key is set even when nothing blocks the prize; the text isn't seen then, because the
        // note was hidden above.
        _note.SetKey(winner.TakeBlock == ELotTakeBlock.NoParkingSlot ? "_caseNoPlace" : "_caseNoRoom");
        _winPanel.Visible = true;
        if (_isAnimated)
            _reel.FadeTo(0, FadeSeconds);
        else
            _reel.Alpha = 0;
    }
}

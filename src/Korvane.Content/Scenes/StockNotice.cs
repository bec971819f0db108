using Korvane.Content.Delivery;
using Korvane.Game.UI.CreationRoom;
using Korvane.Game.UI.Notification;
using Quillon.Interface;

namespace Korvane.Content.Scenes;

/// <summary>Tells how far the city is while a first start waits for it, above the menu and the curtain alike.</summary>
internal sealed class StockNotice : Canvas
{
    private const int AboveTheCurtain = 101;
    private const double ReadingSeconds = 15;
    private const float BesideAccount = -170; // from the middle, also in a narrow window

    private readonly DeliveredStock _stock;
    private readonly ProgressBar _bar = new(0, 4);
    private readonly Label _text = new("_loaderBuildingCity", TextRole.Strong);
    private readonly Label _mirror = new("_loaderBuildingMirror") { Color = Palette.Dim };
    private readonly Column _card;
    private double _leaves; // real time; 0 while the city is on its way

    public StockNotice(DeliveredStock stock)
    {
        (_stock, Order) = (stock, AboveTheCurtain);
        _card = new Column(gap: 8) { _text, _mirror, _bar };
        _card.Object.Add(new NoticeCeiling(HudPlaces.NoticeTopBelowCall));
        (_card.Padding, _card.Visible, _card.BlocksPointer) = (new Edges(16, 10, 16, 14), false, false);
        Add(_card.Painted(new Surface { Fill = Palette.Night.WithAlpha(0.8f), Corners = 10 }).At(Place.Top(16, BesideAccount)));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Animate();
    }

    protected override bool OnAnimate(float delta)
    {
        (_card.Visible, _bar.Value) = (_stock.Progress is not null || _leaves > 0, _stock.Progress ?? 0);
        var room = Host.Scenes.Find<CreationRoomView>();
        room?.ShowMirror(_stock.Arrival.IsCompleted);
        _mirror.Visible = _leaves == 0 && room is not null; // else one wonders why nobody stands there
        if (!_stock.Arrival.IsCompleted)
            return true;

        if (_leaves == 0 && _stock.IsOutOfRoom)
        {
            (_leaves, _bar.Visible) = (Host.Time.RealTime + ReadingSeconds, false);
            _text.SetKey("_loaderNoRoomForCity");
        }
        else if (Host.Time.RealTime >= _leaves)
        {
            Object.Destroy();
        }

        return true;
    }
}

using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.UI.GameViews;

namespace Korvane.Game.UI.PopUp;

/// <summary>Holds the one question that is asked.</summary>
public sealed class PopUpView : BaseView
{
    private PopUp? _current;

    /// <summary>Null while nothing is asked.</summary>
    public PopUp? Current => _current is { IsDestroyed: false } ? _current : null;

    /// <summary>Null for a type without a window; the one on the screen then stays.</summary>
    public PopUp? Show(EPopUpType type, string header, string content)
    {
        if (Create(type) is not { } popUp)
            return null;

        Destroy();
        popUp.SetHeader(header);
        popUp.SetContent(content);
        Add(_current = popUp);
        Host.Audio?.PlayInstanceOnce("event:/UI/Open");
        return popUp;
    }

    /// <summary>The question goes without an answer.</summary>
    public new void Destroy()
    {
        _current?.Object.Destroy();
        _current = null;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Destroy();
    }

    private static PopUp? Create(EPopUpType type) => type switch
    {
        EPopUpType.Default => new PopUp(),
        EPopUpType.Confirm => new ConfirmPopUp(),
        EPopUpType.ConfirmPayment => new ConfirmPaymentPopUp(),
        EPopUpType.ConfirmSlider => new SliderConfirmPopUp(),
        EPopUpType.NumberInput => new NumberInputPopUp(),
        _ => null,
    };
}

using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Phone.ScreenView;

namespace Korvane.Game.Meta.Phone;

/// <summary>The phone in the player's hand, for those who decide what it shows.</summary>
public interface IPhonePresenter
{
    event Action? Ready;
    event Action? ClosePerformed;
    event Action? ReturnPerformed;

    /// <summary>It goes away, whoever wanted that. The screen is still there.</summary>
    event Action? Closing;

    bool IsReady { get; }
    void OpenView();
    void CloseView();

    /// <summary>Escape puts it away, as long as the player stays where it has opened.</summary>
    void LeaveOnEscape();

    /// <summary>Like the next two, ignored while the phone is put away.</summary>
    void DisplayBackButton(bool isDisplay);

    void DisplayCloseButton(bool isDisplay);
    void UpdateIndicators(PhoneIndicatorsData data);

    /// <summary>Also for the next time that it is taken out.</summary>
    bool IsInFlightMode { get; set; }

    T GetScreenView<T>() where T : BaseScreenView;
    void SwitchScreenView<T>() where T : BaseScreenView;

    /// <summary>An answer is awaited.</summary>
    void ShowLoader();

    void HideLoader();
}

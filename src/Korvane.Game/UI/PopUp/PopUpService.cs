using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Game.UI.PopUp;

/// <summary>Asks the player one thing. A new question replaces the one on the screen, which then gets no answer.</summary>
public sealed class PopUpService
{
    /// <param name="useLoader">After a yes the screen waits until <see cref="DisableLoader"/>.</param>
    public void ShowConfirm(NetworkPopUpData data, Action<bool> onConfirm, bool useLoader = false)
    {
    }

    /// <summary>For what can't be undone: the player drags a slider.</summary>
    public void ShowConfirmSlider(NetworkPopUpData data, Action<bool> onConfirm, bool useLoader = false)
    {
    }

    public void ShowNumberInput(NetworkPopUpData data, Action<bool, int> onConfirm)
    {
    }

    public void ShowConfirmPayment(NetworkPopUpData data, Action<bool, EBalanceType> onConfirm)
    {
    }

    /// <summary>Takes the question away without an answer.</summary>
    public void Cancel()
    {
    }

    public void DisableLoader()
    {
    }
}

using Quillon.Interface;

namespace Korvane.Game.Infrastructure.Curtain;

/// <summary>The loading screen that covers changes of the world.</summary>
public interface ICurtainService
{
    bool IsShown { get; }

    /// <summary>The picture that it begins with, for screens that follow it; null until it has loaded.</summary>
    Picture? Background { get; }

    event Action? Hidden;

    /// <param name="isBrief">For a way that takes a moment, such as a door: a bright picture would only flash up, so it stays dark until somebody really waits.</param>
    void Show(bool isBrief = false);

    void Hide();
    Task ShowAsync(bool isBrief = false);
    Task HideAsync();

    /// <summary>A share of the work from 0 to 1. The bar never moves back.</summary>
    void ReportProgress(float progress);

    /// <summary>Lets the bar creep to a share while nothing can be measured.</summary>
    void ReportProgressPoint(float target, float duration);
}

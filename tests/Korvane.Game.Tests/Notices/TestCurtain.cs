/*
 * Stands in for the curtain with one flag and one event: both forms of Show set IsShown, and Hide
 * clears it and raises Hidden.
 */
using Korvane.Game.Infrastructure.Curtain;
using Quillon.Interface;

namespace Korvane.Game.Tests.Notices;

internal sealed class TestCurtain : ICurtainService
{
    public bool IsShown { get; private set; }

    public Picture? Background => null;

    public event Action? Hidden;

    public void Show() => IsShown = true;
    void ICurtainService.Show(bool isBrief) => Show();

    public void Hide()
    {
        // The flag falls before the event, so a handler of Hidden already reads IsShown as false.
        IsShown = false;
        Hidden?.Invoke();
    }

    /// <summary>
    /// Both tasks are complete at once and touch neither IsShown nor Hidden.
    /// </summary>
    public Task ShowAsync(bool isBrief) => Task.CompletedTask;
    public Task HideAsync() => Task.CompletedTask;
    public void ReportProgress(float progress) { }
    public void ReportProgressPoint(float target, float duration) { }
}

using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>What somebody sees who lies on the ground: no questions, and the own body from all sides.</summary>
public sealed class LyingView(IViewService views, ICameraService camera)
{
    private readonly RagdollViewProvider _screen = views.GetViewProvider<RagdollViewProvider>();

    public void Show()
    {
        views.HideProviders(typeof(PopUpViewProvider));
        _screen.Show();
        camera.SwitchTo(ECameraType.Ragdoll);
    }

    public void Hide()
    {
        camera.SwitchTo(ECameraType.Player);
        _screen.Hide();
        views.ShowProviders(typeof(PopUpViewProvider));
    }
}

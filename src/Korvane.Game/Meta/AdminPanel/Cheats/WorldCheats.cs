using Korvane.Game.Core.SkySystem;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.UI.Map.PathService;

namespace Korvane.Game.Meta.AdminPanel.Cheats;

/// <summary>The clock of the city, and what developers switch off to see better.</summary>
public sealed class WorldCheats(SkySystemService sky, MapPathService paths, ICurtainService curtain, ILoaderViewService loader)
{
    private const int FastestDay = 100_000;
    private const float TestTime = 0.44f;

    public void ApplyTime(float hours) => sky.SkySystem?.CmdSetTime(hours % 24 / 24);

    public void ApplySpeed(int multiplier) => sky.SkySystem?.CmdSetTimeStep(Math.Clamp(multiplier, 0, FastestDay));

    public void ApplyAutoTime(bool isAutomatic) => sky.SkySystem?.CmdSetAutomaticTime(isAutomatic);

    /// <summary>A clear morning that stays, on this machine until the server tells another time.</summary>
    public void EnableTestTime()
    {
        ApplyAutoTime(false);
        sky.Hold(TestTime);
    }

    /// <summary>The answer stands in the log.</summary>
    public void CheckOnline() => sky.SkySystem?.CmdRequestOnline();

    public void ShowNavMesh(bool isShown) => paths.ToggleNavMeshVisual(isShown);

    public void DisableCurtain() => curtain.Hide();

    public void DisableLoaderView() => loader.Hide();
}

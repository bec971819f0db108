namespace Korvane.Game.UI.Menu.Settings.Views.Main;

public sealed class MainSettingsService(Application app) : IMainSettingsService
{
    private const int Unlimited = 0;

    public event Action<ECameraPosition>? CameraPositionChanged;
    public event Action<float>? CameraViewChanged;
    public event Action<float>? FovChanged;
    public event Action<bool>? InputInverted;

    public void ApplySettings()
    {
        CameraPositionChanged?.Invoke(ECameraPosition.Right);
        CameraViewChanged?.Invoke(0.5f);
        FovChanged?.Invoke(60);
        InputInverted?.Invoke(false);
    }

    public void LockTargetFrameRate(int framesPerSecond) => app.FrameCap = framesPerSecond;

    public void UnlockTargetFrameRate() => app.FrameCap = Unlimited;
}

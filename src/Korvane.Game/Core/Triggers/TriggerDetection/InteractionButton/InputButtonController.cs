namespace Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;

/// <summary>Shows a button as long as any marker of one class is near.</summary>
public sealed class InputButtonController(IInputButtonDisplayer displayer, ITriggersHandler handler)
{
    private bool _isEnabled;
    private bool _isDetected;

    public ITriggersHandler Handler => handler;

    public void Enable()
    {
        if (_isEnabled)
            return;

        _isEnabled = true;
        handler.Changed += Check;
        Check();
    }

    /// <summary>The button stays as it is.</summary>
    public void Disable()
    {
        handler.Changed -= Check;
        _isEnabled = false;
    }

    private void Check()
    {
        if (_isDetected && handler.DetectedCount > 0)
            return;

        _isDetected = handler.DetectedCount > 0;
        displayer.DisplayButton(_isDetected);
    }
}

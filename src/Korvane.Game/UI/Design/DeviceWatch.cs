using Quillon.Input;

namespace Korvane.Game.UI.Design;

/// <summary>
/// Lets a widget follow the player to another device: <c>Object.Add(new DeviceWatch(Refresh))</c>. It also tells when the widget
/// comes up.
/// </summary>
public sealed class DeviceWatch(Action<InputSystem> refresh) : Component
{
    private InputSystem Input => Host.Get<InputSystem>();

    protected override void OnEnabled()
    {
        Input.State.DeviceChanged += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => Input.State.DeviceChanged -= Refresh;

    private void Refresh() => refresh(Input);
}

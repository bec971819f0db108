using System.Diagnostics.CodeAnalysis;
using Quillon.Rendering;

namespace Korvane.Game.Infrastructure.Camera;

/// <summary>One virtual camera for each way to look at the game, and which of them is shown.</summary>
public sealed class StateDriveCameraBehaviour : Component
{
    public required IReadOnlyDictionary<ECameraType, VirtualCamera> Cameras { get; init; }
    public ECameraType CurrentCameraType { get; private set; } = ECameraType.Player;
    public VirtualCamera CurrentCamera => Cameras[CurrentCameraType];

    public bool TryGetCameraRigCamera(ECameraType type, [NotNullWhen(true)] out VirtualCamera? camera) =>
        Cameras.TryGetValue(type, out camera);

    /// <summary>Of several changes in a frame only the last is seen.</summary>
    public void SwitchCamera(ECameraType type)
    {
        if (type == CurrentCameraType)
            return;

        CurrentCameraType = type;
        CurrentCamera.BringToFront();
    }

    protected override void OnStarted() => CurrentCamera.BringToFront();
}

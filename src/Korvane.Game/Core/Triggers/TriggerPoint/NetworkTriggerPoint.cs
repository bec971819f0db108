using Korvane.Game.Core.Labels;
using Quillon.Network;

namespace Korvane.Game.Core.Triggers.TriggerPoint;

/// <summary>A place where the server lets something begin.</summary>
public interface ITriggerPoint : ILabeled
{
    string Id { get; }
    Transform Transform { get; }

    /// <summary>Tells the server that the local player means this place. What follows is its business.</summary>
    void CmdTriggered();
}

/// <inheritdoc cref="ITriggerPoint"/>
public partial class NetworkTriggerPoint : NetworkComponent, ITriggerPoint
{
    /// <summary>Metres beyond the edge from which the server still believes that somebody is there.</summary>
    public const float DistanceCheckOffset = 2;

    public readonly SyncList<string> LabelParams = new();

    public event Action<Vector3>? ScaleChanged;

    public NetworkTriggerPoint() => (Id, LabelLocalizeKey) = ("", "");

    [SyncVar] public partial string Id { get; private set; }
    [SyncVar(nameof(OnScaleChanged))] public partial Vector3 Scale { get; private set; }
    [SyncVar] public partial string LabelLocalizeKey { get; private set; }

    IReadOnlyList<string> ILabeled.LabelParams => LabelParams;
    bool ILabeled.IsLabelParamsLocalized => false;

    [Command(RequiresOwner = false)] public partial void CmdTriggered();

    private void OnScaleChanged(Vector3 old, Vector3 scale) => ScaleChanged?.Invoke(scale);
}

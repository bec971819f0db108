namespace Korvane.Game.Core.Vehicle.Streaming;

/// <summary>The player whose client simulates a vehicle for everybody; 0 when it rests.</summary>
public readonly record struct NetworkStreamerData(uint NetId)
{
    public bool Valid => NetId != 0;
}

/// <summary>Where the server has a vehicle that rests.</summary>
public readonly record struct NetworkPoseData(bool Valid, Vector3 Position, Quaternion Rotation)
{
    public NetworkPoseData(Vector3 position, Quaternion rotation) : this(true, position, rotation) { }
}

namespace Korvane.Game.Core.Vehicle.Streaming;

/// <summary>Something that moves because of this client, or because of another one that simulates it.</summary>
public interface IOwnershipStreamer
{
    bool HasAuthority { get; }
}

/// <summary>A vehicle that one client at a time simulates for all.</summary>
public interface IOwnershipStreamable : IOwnershipStreamer
{
    bool HasStreamer { get; }

    /// <summary>Another client simulates it.</summary>
    bool HasRemoteStreamer { get; }

    /// <summary>This client simulates it for everybody.</summary>
    bool IsMovedHere => HasStreamer && !HasRemoteStreamer;

    /// <summary>Something that this client simulates has hit it. It gives way until the server has decided who simulates it.</summary>
    bool IsStruck { get; }

    /// <summary>Net id of the streaming player; 0 while it rests.</summary>
    uint StreamerId { get; }

    event Action<NetworkStreamerData>? StreamerChanged;

    event Action? Returned;
}

using Quillon.Network;

namespace Korvane.LocalWorld.API.Connections;

/// <summary>No client knows it.</summary>
[NetworkMessage]
internal readonly partial record struct RubbishMessage;

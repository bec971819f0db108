using Quillon.Network;

namespace Korvane.Game.Infrastructure.Extensions;

public static class NetworkConnectionExtensions
{
    /// <summary>Its server still runs and still knows it.</summary>
    public static bool IsAlive(this ClientConnection? connection) => connection is { IsOpen: true };
}

using System.Globalization;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.Map.PathService;

namespace Korvane.Game.Meta.AdminPanel.Cheats;

/// <summary>Where the player is, and ways to be elsewhere. The world moves them, since it believes no leaps.</summary>
public sealed class PositionCheats(ILocalPlayerProvider players, MapPathService paths)
{
    /// <summary>"10.12, 0.5, -3.46" and "90", of the vehicle for whoever sits in one; null before the spawn.</summary>
    public (string Position, string Rotation)? FindCurrent()
    {
        if (players.Player is not { } player)
            return null;

        var root = player.Transform.Object.Root.Transform;
        return (string.Join(", ", Write(root.Position.X), Write(root.Position.Y), Write(root.Position.Z)), Write(root.Euler.Y));
    }

    /// <summary>To the point that the player has chosen, or else where the way leads. The vehicle that they drive comes along.</summary>
    public void TeleportToMapTarget()
    {
        if ((paths.GetPath<AutoPath>() ?? paths.Paths.FirstOrDefault()) is { } path)
            players.Player?.NetworkProviders.Get<INetworkCommonProvider>()?.RequestTeleportToPoint(path.TargetPosition, default);
    }

    private static string Write(float number) => MathF.Round(number, 2).ToString(CultureInfo.InvariantCulture);
}

namespace Korvane.Game.UI.Map.PathService;

/// <summary>The place on the ways that stands for the player, who may be in a house or on a lawn.</summary>
internal sealed class PlayerAnchor(MapPathServiceConfig config, NavmeshSampler ways)
{
    private Vector3? _position;
    private Vector3 _playerPosition; // when the anchor was taken

    public bool TrySnap(Vector3 player, out Vector3 hit)
    {
        if (ways.TrySample(player, config.PlayerLevelProbeRadius, out hit))
            return Keep(hit, player);

        if (ways.TrySample(player, config.PlayerSnapRadius, out hit))
        {
            // Under a bridge, the way above is nearer than the one that was left just now.
            if (!IsAtPlayerLevel(hit, player) && TryHoldAtPlayerLevel(player, out var held))
                hit = held;
            return Keep(hit, player);
        }

        if (!ways.TryFindStepwise(player, config.NavmeshSearchGrowth * config.PlayerSnapRadius, config.NavmeshMaxDistance, out hit))
        {
            _position = null;
            return false;
        }

        var isHardlyNearer = _position is { } before
            && Vector3.Distance(player, before) - Vector3.Distance(player, hit) < config.AnchorSwitchMargin;
        if (isHardlyNearer && ways.TrySample(_position!.Value, config.AnchorReuseTolerance, out var old))
            hit = old;
        return Keep(hit, player);
    }

    /// <summary>False when the player has gone on since.</summary>
    public bool TryGetFresh(Vector3 player, out Vector3 anchor)
    {
        anchor = _position ?? default;
        return _position is not null && PathMath.FlatDistance(player, _playerPosition) <= config.AnchorFreshnessDistance;
    }

    private bool TryHoldAtPlayerLevel(Vector3 player, out Vector3 hit)
    {
        hit = default;
        return _position is { } held && IsAtPlayerLevel(held, player) && PathMath.FlatDistance(held, player) <= config.PlayerSnapRadius
            && ways.TrySample(held, config.AnchorReuseTolerance, out hit);
    }

    private bool IsAtPlayerLevel(Vector3 point, Vector3 player) => MathF.Abs(point.Y - player.Y) <= config.PlayerLevelTolerance;

    /// <summary>By foot one comes to another street than as the crow flies.</summary>
    public bool Keep(Vector3 hit, Vector3 player)
    {
        (_position, _playerPosition) = (hit, player);
        return true;
    }
}

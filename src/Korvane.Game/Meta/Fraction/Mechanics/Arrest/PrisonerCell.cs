using Korvane.Game.Core.Player;
using Quillon.Physics;

namespace Korvane.Game.Meta.Fraction.Mechanics.Arrest;

/// <summary>A cell is small, so those in it walk through each other. Stands beside the trigger that fills it.</summary>
public sealed class PrisonerCell : Component
{
    private readonly Dictionary<IPlayer, int> _prisoners = []; // with the layer that they had
    private Collider _space = null!; // set when it is created

    protected override void OnCreated()
    {
        _space = Object.Get<Collider>();
        _space.OverlapStarted += OnOverlapStarted;
        _space.OverlapEnded += OnOverlapEnded;
    }

    protected override void OnDestroyed()
    {
        _space.OverlapStarted -= OnOverlapStarted;
        _space.OverlapEnded -= OnOverlapEnded;
        foreach (var player in _prisoners.Keys.ToArray())
            Remove(player);
    }

    private void OnOverlapStarted(Overlap overlap)
    {
        if (overlap.Other.Object.Find<IPlayer>() is not { } player || !_prisoners.TryAdd(player, player.Transform.Object.Layer))
            return;

        player.Destroying += Remove;
        player.SetLayer(Layers.PlayerNoCollide);
    }

    private void OnOverlapEnded(Overlap overlap)
    {
        if (overlap.Other.Object.Find<IPlayer>() is { } player)
            Remove(player);
    }

    private void Remove(IPlayer player)
    {
        if (!_prisoners.Remove(player, out var layer))
            return;

        player.Destroying -= Remove;
        player.SetLayer(layer);
    }
}

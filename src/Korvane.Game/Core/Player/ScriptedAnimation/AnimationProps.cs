using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Assets;

namespace Korvane.Game.Core.Player.ScriptedAnimation;

/// <summary>The cups, phones and umbrellas that people take out and put away all the time. Each goes on from hand to hand.</summary>
public sealed class AnimationProps(AssetCacheService assets) : IDisposable
{
    private readonly Dictionary<AssetReference, Stack<GameObject>> _spare = [];

    public Task LoadAsync(AssetReference prop) => assets.AcquireAsync<Template>(this, prop);

    /// <summary>Null as long as that kind isn't loaded.</summary>
    public GameObject? Lend(AssetReference prop, GameObject hand)
    {
        while (_spare.TryGetValue(prop, out var spare) && spare.TryPop(out var thing))
        {
            if (thing.IsDestroyed)
                continue;

            thing.SetParent(hand, keepWorldPose: false);
            thing.Active = true;
            return thing;
        }

        return assets.TryAcquire<Template>(this, prop, out var template) ? template.Spawn(hand) : null;
    }

    public void TakeBack(AssetReference prop, GameObject thing)
    {
        if (thing.IsDestroyed || thing.Scene is not { IsLoaded: true })
            return;

        thing.Active = false;
        thing.SetParent(null, keepWorldPose: false);
        if (!_spare.TryGetValue(prop, out var spare))
            _spare.Add(prop, spare = []);
        spare.Push(thing);
    }

    public void Dispose()
    {
        foreach (var thing in _spare.Values.SelectMany(static spare => spare))
            thing.Destroy();
        _spare.Clear();
        assets.Release(this);
    }
}

namespace Korvane.Game.Infrastructure.SurfaceDetector;

/// <summary>So many effects of one kind, all made in advance. When all are in use, the oldest begins anew elsewhere.</summary>
internal sealed class CircularVFXPool
{
    private readonly Template _template;
    private readonly GameObject _holder;
    private readonly List<PoolObject> _active; // the oldest first
    private readonly Stack<PoolObject> _idle;

    public CircularVFXPool(Template template, GameObject holder, int capacity)
    {
        (_template, _holder, _active, _idle) = (template, holder, new(capacity), new(capacity));
        for (var i = 0; i < capacity; i++)
            _idle.Push(Create());
    }

    public GameObject Get()
    {
        var effect = _idle.TryPop(out var idle) ? idle : TakeOldest();
        _active.Add(effect);
        effect.Object.Active = true;
        return effect.Object;
    }

    public void Release(PoolObject effect)
    {
        _active.Remove(effect);
        effect.Object.Active = false;
        effect.Object.SetParent(_holder, keepWorldPose: false);
        _idle.Push(effect);
    }

    /// <summary>Some went with what they were on. A new one takes the place of each, or fewer and fewer would be left.</summary>
    private PoolObject TakeOldest()
    {
        var index = Math.Max(_active.FindIndex(static effect => effect.Object.IsDestroyed), 0);
        var oldest = _active[index];
        _active.RemoveAt(index);
        if (oldest.Object.IsDestroyed)
            return Create();

        oldest.Replay();
        return oldest;
    }

    private PoolObject Create()
    {
        var effect = _template.Spawn(_holder).Get<PoolObject>();
        effect.Init(Release);
        effect.Object.Active = false;
        return effect;
    }
}

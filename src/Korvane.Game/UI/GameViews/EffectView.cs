/*
 * Creates the full-screen effects once and keeps them by class for TryGetEffect. Those that are
 * IUpdatable are also listed apart, so Update need not test types each frame.
 */
using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.Update;
using Korvane.Game.UI.Effects;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>Holds the effects over the whole picture.</summary>
public sealed class EffectView : BaseView, IUpdate
{
    private readonly Dictionary<Type, IUIEffect> _effectsMap = [];
    private readonly List<IUpdatable> _updatableEffects = [];

    public EffectView()
    {
        BlocksPointer = false;
        // A new effect goes in here. It must implement IUIEffect, or the cast throws, and each
        // class may appear only once, as it is the key.
        foreach (var effect in (Widget[])[new ScreenFadeEffect(), new DamageIndicatorEffect()])
        {
            Add(effect);
            _effectsMap.Add(effect.GetType(), (IUIEffect)effect);
            if (effect is IUpdatable updatable)
                _updatableEffects.Add(updatable);
        }
    }

    /// <summary>By its very class.</summary>
    public bool TryGetEffect<T>([NotNullWhen(true)] out T? effect) where T : class, IUIEffect
    {
        // Asking by an interface or base class finds nothing, because only the exact class is a
        // key.
        effect = _effectsMap.GetValueOrDefault(typeof(T)) as T;
        return effect is not null;
    }

    public void Update(float delta)
    {
        foreach (var effect in _updatableEffects)
            effect.BatchedUpdate();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Effects that are not ICustomInitializable are passed over.
        foreach (var effect in _effectsMap.Values)
            (effect as ICustomInitializable)?.Initialize();
    }
}

using Quillon.Assets;

namespace Korvane.Game.Core.Player.ScriptedAnimation;

/// <param name="Id">By this features ask for it, and bodies know the clip.</param>
/// <param name="FullBody">Otherwise only the upper body takes part, and the player can walk on.</param>
public sealed record ScriptedAnimationInfo(string Id, bool FullBody = true);

/// <summary>Something that is in the hand as long as the animation lasts.</summary>
public sealed record AnimationPropBinding(string AnimationId, AssetReference Prop, EPropSlot Slot = EPropSlot.RightHand);

/// <summary>Something that appears in the middle of the animation.</summary>
/// <param name="Time">Seconds after the clip's start.</param>
/// <param name="Lifetime">Seconds.</param>
public sealed record AnimationVfxBinding(string AnimationId, AssetReference Vfx, float Time, float Lifetime)
{
    public Vector3 LocalPosition { get; init; }

    /// <summary>Degrees.</summary>
    public Vector3 LocalEulerAngles { get; init; }

    /// <summary>Goes along with the player.</summary>
    public bool AttachToPlayer { get; init; }
}

/// <summary>The animations that features can ask for by name.</summary>
public sealed class ScriptedAnimationConfig
{
    private Dictionary<string, ScriptedAnimationInfo>? _byId; // made when first needed, like the next two
    private Dictionary<string, AnimationPropBinding>? _props;
    private ILookup<string, AnimationVfxBinding>? _effects;

    public IReadOnlyList<ScriptedAnimationInfo> Animations { get; init; } = [];

    public IReadOnlyList<AnimationPropBinding> PropBindings { get; init; } = [];
    public IReadOnlyList<AnimationVfxBinding> VfxBindings { get; init; } = [];

    /// <summary>Null for an unknown one. Of two with one id the later counts.</summary>
    public ScriptedAnimationInfo? Find(string? id) => string.IsNullOrEmpty(id) ? null
        : (_byId ??= Animations.Reverse().DistinctBy(static animation => animation.Id).ToDictionary(static animation => animation.Id))
        .GetValueOrDefault(id);

    /// <summary>Of two for one animation the later counts.</summary>
    public AnimationPropBinding? FindProp(string id) =>
        (_props ??= PropBindings.Reverse().DistinctBy(static prop => prop.AnimationId).ToDictionary(static prop => prop.AnimationId))
        .GetValueOrDefault(id);

    public IEnumerable<AnimationVfxBinding>? FindEffects(string id) =>
        (_effects ??= VfxBindings.ToLookup(static effect => effect.AnimationId)).Contains(id) ? _effects[id] : null;
}

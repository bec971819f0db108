using System.Text.Json.Serialization;

namespace Korvane.Game.Core.PlayerEffects;

/// <summary>What the hits of a weapon do besides the damage.</summary>
[JsonDerivedType(typeof(ShockHitEffectAsset), "Shock")]
public abstract record BaseEffectAsset
{
    public abstract IEffectData GetData();
}

/// <summary>Throws down for a while.</summary>
public sealed record ShockHitEffectAsset(ShockEffectData Data) : BaseEffectAsset
{
    public override IEffectData GetData() => Data;
}

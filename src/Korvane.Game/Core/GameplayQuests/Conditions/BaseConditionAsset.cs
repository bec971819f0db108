namespace Korvane.Game.Core.GameplayQuests.Conditions;

/// <summary>A condition as configurations hold it.</summary>
public abstract record BaseConditionAsset
{
    public abstract ICondition GetCondition();
}

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>Goes where others take them, until they let go.</summary>
internal sealed class InCustody : Pastime
{
    /// <summary>They have been let go, or the street needs them elsewhere.</summary>
    public event Action? Ended;

    public bool IsOver { get; set; }
    public override bool IsUrgent => true;

    public override bool GoOn(Pedestrian who, float delta) => !IsOver;

    public override void End(Pedestrian who) => Ended?.Invoke();
}

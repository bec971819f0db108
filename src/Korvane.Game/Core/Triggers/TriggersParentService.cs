namespace Korvane.Game.Core.Triggers;

/// <summary>The one object below which all triggers of this machine hang.</summary>
public sealed class TriggersParentService(SceneManager scenes)
{
    public GameObject Parent
    {
        get
        {
            if (field is not null)
                return field;

            field = new GameObject("Triggers");
            scenes.Active.Add(field);
            return field;
        }
    }
}

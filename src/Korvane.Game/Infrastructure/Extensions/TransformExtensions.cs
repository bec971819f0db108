namespace Korvane.Game.Infrastructure.Extensions;

public static class TransformExtensions
{
    public static T AddComponent<T>(this Transform transform) where T : Component, new() => transform.Object.Add<T>();

    /// <summary>Turns somebody who stands to a place, unless they are on it.</summary>
    public static void TurnTo(this Transform body, Vector3 place)
    {
        if (place - body.Position is var way && way.X * way.X + way.Z * way.Z > 0.01f)
            body.Euler = new(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 0);
    }

    /// <summary>The first of <see cref="FindChildTransformsByKeyWord"/>.</summary>
    public static Transform? FindChildTransformByKeyWord(this Transform transform, string keyWord) =>
        transform.FindChildTransformsByKeyWord(keyWord)?[0];

    /// <summary>Everything active below whose name contains a word, whatever its case; null when there is nothing.</summary>
    public static IReadOnlyList<Transform>? FindChildTransformsByKeyWord(this Transform transform, string keyWord)
    {
        var found = new List<Transform>();
        Collect(transform.Object);
        return found.Count > 0 ? found : null;

        void Collect(GameObject parent)
        {
            foreach (var child in parent.Children)
            {
                if (!child.Active)
                    continue;
                if (child.Name.Contains(keyWord, StringComparison.OrdinalIgnoreCase))
                    found.Add(child.Transform);
                Collect(child);
            }
        }
    }

    public static Transform CopyTransformValues(this Transform transform, Transform target)
    {
        transform.LocalScale = target.LocalScale;
        transform.SetPose(target.Position, target.Rotation);
        return transform;
    }

    /// <summary>Puts it right onto its new parent; without one it stays where it is.</summary>
    public static Transform PlaceAsChildTo(this Transform transform, Transform? parent, bool resetScale = true)
    {
        transform.Object.SetParent(parent?.Object);
        if (parent is not null)
            transform.ResetLocalPose(resetScale);
        return transform;
    }

    /// <summary>What is switched off below it keeps its layer.</summary>
    public static void SetLayer(this Transform transform, string layerName) =>
        transform.Object.SetLayer(Layers.Find(layerName), includeInactive: false);

    public static void DestroyAllChildren(this Transform transform) => transform.Object.DestroyChildren();

    /// <summary>The direction as the object sees it.</summary>
    public static Vector3 GetNormal(this Transform transform, EVectorDirection direction) =>
        Enum.IsDefined(direction) ? transform.ToWorldDirection(direction.GetVector()) : Vector3.One;

    public static void Round(this Transform transform, int decimalPlaces = 0)
    {
        transform.LocalPosition = transform.LocalPosition.Round(decimalPlaces);
        transform.LocalEuler = transform.LocalEuler.Round(decimalPlaces);
        transform.LocalScale = transform.LocalScale.Round(decimalPlaces);
    }

    public static void RoundAll(this Transform transform, int decimalPlaces = 0)
    {
        transform.Round(decimalPlaces);
        foreach (var child in transform.Object.Children)
            child.Transform.RoundAll(decimalPlaces);
    }
}

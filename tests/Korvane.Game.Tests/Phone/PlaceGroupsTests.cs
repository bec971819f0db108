/*
 * Checks how PlaceGroups sorts map targets into named groups for a viewer at a given position.
 * Targets are proxies that answer property reads from a dictionary. Stackable targets shrink to
 * the nearest one, while the others all stay and are numbered.
 */
using System.Reflection;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Korvane.Game.UI.Phone.ScreenView.Navigator;

namespace Korvane.Game.Tests.Phone;

public sealed class PlaceGroupsTests
{
    [Fact]
    public void Of_what_stands_at_every_corner_only_the_nearest_counts()
    {
        // near and nearToo are equally far away on opposite sides; the test expects the one that
        // comes first in the list.
        var (far, near, nearToo) = (Target.At("cash", 300, true), Target.At("cash", 120, true), Target.At("cash", -120, true));
        var groups = PlaceGroups.Create([far, Target.At("gang", 50), near, nearToo, Target.At("gang", 1240)], new(0, 40, 0));

        Assert.Equal(["cash", "gang"], groups.Keys);
        Assert.Same(near, Assert.Single(groups["cash"]).Target);
        // Distances are in thousands, rounded to one decimal: 1240 becomes 1.2.
        Assert.Equal([("gang №1", 0.1f), ("gang №2", 1.2f)], groups["gang"].Select(static point => (point.Name, point.Distance)));
    }

    /// <summary>
    /// Must not be sealed, because DispatchProxy derives the generated type from it.
    /// </summary>
    private class Target : DispatchProxy
    {
        private readonly Dictionary<string, object> _values = [];

        public static IMapTarget At(string group, float x, bool isStackable = false)
        {
            var target = Create<IMapTarget, Target>();
            // The generated object is also a Target, so the cast reaches the dictionary behind the
            // interface.
            var values = ((Target)(object)target)._values;
            (values["get_GroupId"], values["get_Description"]) = (group, group);
            (values["get_Position"], values["get_IsStackableInNavigatorByDistance"]) = (new System.Numerics.Vector3(x, 0, 0), isStackable);
            return target;
        }

        /// <summary>
        /// A property read arrives as a call of its getter, hence the "get_" keys. A property that
        /// At does not fill throws KeyNotFoundException.
        /// </summary>
        protected override object? Invoke(MethodInfo? method, object?[]? arguments) => _values[method!.Name];
    }
}

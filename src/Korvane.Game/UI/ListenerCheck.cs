using System.Reflection;
using Quillon.Interface;

namespace Korvane.Game.UI;

/// <summary>Names the listeners that a presenter leaves at its view. It looks through all widgets, so only where faults throw.</summary>
internal sealed class ListenerCheck
{
    private readonly List<Widget> _parts; // not those that come later, since each opening makes them anew
    private readonly (Widget, string, Delegate)[] _others;
    private (Widget, string, Delegate)[] _own = [];

    private ListenerCheck(Widget view)
    {
        _parts = view.Object.FindAllInChildren<Widget>(includeInactive: true);
        _others = [.. FindAll()];
    }

    /// <summary>Before the presenter attaches.</summary>
    public static ListenerCheck? Begin(Widget view) => Host.Current.Options.ThrowOnFault ? new(view) : null;

    public void Attached() => _own = [.. FindAll().Except(_others)];

    public void Detached(object presenter)
    {
        foreach (var (part, heard, listener) in FindAll().Intersect(_own))
            Log.Error($"{presenter.GetType().Name} still listens to {part.GetType().Name}.{heard} after Detach, so the next click would count twice: {WayBackOf(listener)}");
    }

    /// <summary>Each lambda is another one, however alike two of them look.</summary>
    private static string WayBackOf(Delegate listener) => listener.Method.Name is ['<', ..]
        ? "make a method of the lambda, and take that back there"
        : $"take back {listener.Method.Name} there";

    private IEnumerable<(Widget Part, string Event, Delegate Listener)> FindAll() =>
        from part in _parts
        from heard in part.GetType().GetEvents()
        let place = heard.DeclaringType!.GetField(heard.Name, BindingFlags.Instance | BindingFlags.NonPublic) // null if it passes listeners on
        from listener in ((Delegate?)place?.GetValue(part))?.GetInvocationList() ?? []
        select (part, heard.Name, listener);
}

using System.Reflection;
using Quillon.Interface;

namespace Korvane.Game.UI;

/// <summary>Names the listeners that a presenter leaves at its view or at a service. It looks through all widgets, so only where faults throw.</summary>
internal sealed class ListenerCheck
{
    private readonly object _presenter;
    private readonly List<Widget> _parts; // not those that come later, since each opening makes them anew
    private readonly object[] _services; // all that the presenter and the view keep, widgets apart
    private readonly (object, string, Delegate)[] _others;
    private (object, string, Delegate)[] _own = [];

    private ListenerCheck(object presenter, Widget view)
    {
        _presenter = presenter;
        _parts = view.Object.FindAllInChildren<Widget>(includeInactive: true);
        _services = [.. KeptBy(presenter).Concat(KeptBy(view)).Distinct(ReferenceEqualityComparer.Instance).OfType<object>()];
        _others = [.. FindAll()];
    }

    /// <summary>Before the presenter attaches.</summary>
    public static ListenerCheck? Begin(object presenter, Widget view) => Host.Current.Options.ThrowOnFault ? new(presenter, view) : null;

    public void Attached() => _own = [.. FindAll().Except(_others)];

    public void Detached()
    {
        foreach (var (speaker, heard, listener) in FindAll().Intersect(_own))
            Log.Error($"{_presenter.GetType().Name} still listens to {speaker.GetType().Name}.{heard} after Detach, so the next time would count twice: {WayBackOf(listener)}");
    }

    /// <summary>Each lambda is another one, however alike two of them look.</summary>
    private static string WayBackOf(Delegate listener) => listener.Method.Name is ['<', ..]
        ? "make a method of the lambda, and take that back there"
        : $"take back {listener.Method.Name} there";

    private static IEnumerable<object> KeptBy(object keeper)
    {
        for (var type = keeper.GetType(); type is not null; type = type.BaseType)
        {
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (!field.FieldType.IsValueType && field.GetValue(keeper) is { } kept and not (Widget or Delegate or string))
                    yield return kept;
            }
        }
    }

    private IEnumerable<(object Speaker, string Event, Delegate Listener)> FindAll() =>
        _parts.SelectMany(ListenersOf).Concat(_services.SelectMany(ListenersOf).Where(found => IsOurs(found.Listener)));

    private static IEnumerable<(object Speaker, string Event, Delegate Listener)> ListenersOf(object speaker) =>
        from heard in speaker.GetType().GetEvents()
        let place = heard.DeclaringType!.GetField(heard.Name, BindingFlags.Instance | BindingFlags.NonPublic) // null if it passes listeners on
        from listener in ((Delegate?)place?.GetValue(speaker))?.GetInvocationList() ?? []
        select (speaker, heard.Name, listener);

    /// <summary>Others begin to listen to a service too, because of what Attach asks for, and rightly stay.</summary>
    private bool IsOurs(Delegate listener) => listener.Target == _presenter || listener.Target is Widget part && _parts.Contains(part)
        || listener.Method.DeclaringType?.DeclaringType?.IsInstanceOfType(_presenter) == true; // a lambda
}

using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;

namespace Korvane.Game.UI.DestinationPointer;

public sealed class DestinationPointerView : BaseView, IUpdate
{
    private readonly DestinationPointerPresenterConfig _config = new();
    private readonly Dictionary<Type, DestinationPointer[]> _pointers = [];
    private ILocalPlayerProvider _players = null!; // Construct comes before the view is shown
    private DistanceFormatter? _distances;

    public void Construct(ILocalPlayerProvider players) => _players = players;

    /// <summary>An owner keeps the signs that are shown already.</summary>
    public void AddPointers(Type owner, IReadOnlyList<Pointer> pointers)
    {
        if (_pointers.ContainsKey(owner))
            return;

        // What is a few steps away can lie before the goal of a long route: the two can be told apart.
        Color? color = owner == typeof(NetworkCommonProvider) ? Palette.Good : null;
        _pointers[owner] = [.. pointers.Select(pointer => new DestinationPointer(pointer, _config.ScreenPadding, color))];
        foreach (var pointer in _pointers[owner])
            Add(pointer);
    }

    public void RemovePointers(Type owner)
    {
        if (!_pointers.Remove(owner, out var pointers))
            return;

        foreach (var pointer in pointers)
            pointer.Object.Destroy();
    }

    public override void Deactivate()
    {
        foreach (var owner in _pointers.Keys.ToArray())
            RemovePointers(owner);
        base.Deactivate();
    }

    public void Update(float delta)
    {
        if (_pointers.Count == 0 || _players.Player is not { } player)
            return;

        _distances ??= new DistanceFormatter(Host.Texts, _config);
        Span<char> text = stackalloc char[32];
        foreach (var (_, pointers) in _pointers)
        {
            foreach (var pointer in pointers)
            {
                pointer.Offset = pointer.Model.GetPosition();
                // From a room, the direction and the way to a place in the city mean nothing.
                pointer.Visible = InteriorService.IsIndoors(player.Position) == InteriorService.IsIndoors(pointer.Offset);
                pointer.SetDistance(text[.._distances.Format(Vector3.Distance(player.Position, pointer.Model.Goal ?? pointer.Offset), text)]);
            }
        }
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _distances?.Dispose();
    }
}

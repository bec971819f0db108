using Korvane.Content.Storage;
using Quillon;
using Quillon.Tasks;

namespace Korvane.Content.People.Players;

/// <summary>Dresses the people of the city. Those who look alike share their meshes, as long as one of them is there.</summary>
public sealed class PlayerWardrobe(FrameTasks tasks, Stock? stock = null)
{
    private const int Tailors = 3;

    private readonly PersonMeshes _meshes = new(stock);
    private readonly Dictionary<string, WeakReference<Task<PersonMesh>>> _dressed = [];
    private readonly List<(PersonLook Look, Func<float> Distance, TaskCompletionSource<PersonMesh> Done)> _waiting = [], _sewn = [];
    private int _working;

    /// <summary>Somebody within so many metres can't be seen yet.</summary>
    public bool IsDressingWithin(float metres) => _waiting.Concat(_sewn).Any(order => order.Distance() < metres);

    /// <param name="distance">From the camera, whenever the next one is chosen: the nearest come first. Null waits for nobody.</param>
    /// <param name="isBeforeMirror">See <see cref="PersonMeshes.Dress"/>.</param>
    public Task<PersonMesh> DressAsync(PersonLook look, Func<float>? distance = null, bool isBeforeMirror = false)
    {
        var name = $"{isBeforeMirror} {look with { Clothes = [] }} {string.Join(' ', look.Clothes.Select(static worn => worn.Garment.Id + worn.Color))}";
        if (_dressed.TryGetValue(name, out var known) && known.TryGetTarget(out var mesh))
            return mesh;

        foreach (var (gone, meshes) in _dressed)
        {
            if (!meshes.TryGetTarget(out _))
                _dressed.Remove(gone);
        }

        mesh = distance is null ? tasks.Run(() => _meshes.Dress(look, isBeforeMirror)) : Queue(look, distance);
        _dressed[name] = new(mesh);
        return mesh;
    }

    private Task<PersonMesh> Queue(PersonLook look, Func<float> distance)
    {
        var done = new TaskCompletionSource<PersonMesh>();
        _waiting.Add((look, distance, done));
        if (_working < Tailors)
            tasks.Detach(WorkAsync());
        return done.Task;
    }

    private async Task WorkAsync()
    {
        _working++;
        try
        {
            // Several at a time, since the next ones can only begin in the next frame.
            while (_waiting.Count > 0 && await tasks.Next(FramePhase.EndOfFrame).Quietly())
            {
                var next = _waiting.OrderBy(static order => order.Distance()).Take(3).ToList();
                _waiting.RemoveAll(next.Contains);
                _sewn.AddRange(next);
                var meshes = await tasks.Run(() => next.ConvertAll(order => _meshes.Dress(order.Look)));
                _sewn.RemoveAll(next.Contains);
                for (var i = 0; i < next.Count; i++)
                    next[i].Done.SetResult(meshes[i]);
            }
        }
        finally
        {
            _working--;
        }
    }
}

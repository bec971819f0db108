using System.Numerics;

namespace Quillon.Desktop.Rendering;

/// <summary>Shapes of static meshes that have gone, for those that come next.</summary>
internal sealed class SpareShapes
{
    /// <summary>With a single patch; fewer of the larger ones.</summary>
    private const int Ready = 640;

    private readonly Dictionary<int, Stack<StaticShape>> _shapes = []; // by the most patches that they can have

    public StaticShape Take(int patches)
    {
        var most = (int)BitOperations.RoundUpToPowerOf2((uint)patches);
        var shape = StackOf(most).TryPop(out var known) ? known : new(most);
        shape.PatchCount = patches;
        return shape;
    }

    public void Add(StaticShape shape)
    {
        shape.Room = default; // its page may go
        StackOf(shape.Patches.Length).Push(shape);
    }

    /// <summary>For whoever drives off: what is left behind comes here only after a while.</summary>
    public void StockUp()
    {
        for (var most = 1; most <= 16; most *= 2)
        {
            var stack = StackOf(most);
            while (stack.Count < Ready / most)
                stack.Push(new(most));
        }
    }

    private Stack<StaticShape> StackOf(int most)
    {
        if (!_shapes.TryGetValue(most, out var stack))
            _shapes.Add(most, stack = new());
        return stack;
    }
}

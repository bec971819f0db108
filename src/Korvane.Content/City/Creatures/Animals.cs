using Quillon;

namespace Korvane.Content.City;

/// <summary>Creatures that live together, and in larger steps while nobody sees any of them.</summary>
internal abstract class Animals : Component, IUpdate
{
    private const float UnseenSeconds = 0.2f;

    private readonly List<Creature> _bodies = [];

    public void Update(float delta)
    {
        var isUnseen = _bodies.TrueForAll(static body => body.IsUnseen);
        Live(delta);
        if (isUnseen)
            Rest(UnseenSeconds);
    }

    protected abstract void Live(float delta);

    /// <param name="phase">0 to 1, so that no two move alike.</param>
    /// <param name="flips">All that it can do.</param>
    protected Creature AddBody(float phase, params Flip[] flips)
    {
        var body = new Creature(Object, phase, flips);
        body.OnAppearing(Resume);
        _bodies.Add(body);
        return body;
    }
}

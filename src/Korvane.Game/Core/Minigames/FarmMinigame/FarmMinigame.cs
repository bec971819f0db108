/*
 * Runs the picking game from start to outcome. StartMinigame draws the places, hands them to the
 * canvas and listens to its PlantCollected; each pick then raises the count, while Update runs the
 * time down. The last pick wins and an empty clock loses, both through MinigameBase. The time left
 * doubles as the running flag, so whatever ends the game has to bring it to 0 or below.
 */
using Korvane.Game.Core.Farm;
using Korvane.Game.Core.Minigames.MinigamesService;
using Quillon.Maths;

namespace Korvane.Game.Core.Minigames.FarmMinigame;

public interface IFarmMinigameParameters : IMinigameParameters
{
    ECropType CropType { get; }
}

public readonly record struct FarmMinigameParameters(ECropType CropType) : IFarmMinigameParameters;

/// <summary>Everything ripe has to be picked before the time is up.</summary>
public sealed class FarmMinigame : MinigameBase, IUpdate
{
    private int _collected, _total;
    private float _left; // seconds; 0 while nobody plays

    public required FarmMinigameCanvas Canvas { get; init; }

    /// <summary>A crop without one can't be picked.</summary>
    public required IReadOnlyDictionary<ECropType, FarmBackground> Backgrounds { get; init; }

    public float TimeLimitSeconds { get; init; } = 60;

    public override void StartMinigame(IMinigameParameters? parameters)
    {
        if (parameters is not IFarmMinigameParameters { CropType: var crop } || !Backgrounds.TryGetValue(crop, out var background))
        {
            EndGame(false);
            return;
        }

        // The background sets how many are asked for, but the total is what was really drawn: 5
        // wanted of 3 points gives 3, so the game can still be won.
        var places = SelectRandomPoints(background.Points, background.InteractionButtonsCount, Host.RandomFor(nameof(FarmMinigame)));
        (_collected, _total, _left) = (0, places.Count, TimeLimitSeconds);
        Canvas.PlantCollected += OnPlantCollected;
        Canvas.Show(background, crop, places, Host.RandomFor(nameof(FarmMinigame)));
        Canvas.SetCounter(0, _total);
        // With nothing to pick no event would ever come, so it is won here, after the listener and
        // the counter are set.
        if (_total == 0)
            Win();
    }

    public override void StopMinigame()
    {
        _left = 0;
        Canvas.PlantCollected -= OnPlantCollected;
    }

    public void Update(float delta)
    {
        if (_left <= 0)
            return;

        _left -= delta;
        Canvas.SetTimer(_left / TimeLimitSeconds);
        if (_left <= 0)
            Lose();
    }

    /// <summary>Each at most once, in the order in which they were drawn.</summary>
    public static IReadOnlyList<Vector2> SelectRandomPoints(IReadOnlyList<Vector2> points, int count, RandomSource random)
    {
        // A copy, because the shuffle works in place and the points belong to the shared
        // background.
        Vector2[] pool = [.. points];
        random.Shuffle<Vector2>(pool);
        return pool[..Math.Clamp(count, 0, pool.Length)];
    }

    private void OnPlantCollected()
    {
        Canvas.SetCounter(++_collected, _total);
        if (_collected < _total)
            return;

        // Stops the clock before the win is reported, so that Update can't report a loss as well.
        _left = 0;
        Win();
    }
}

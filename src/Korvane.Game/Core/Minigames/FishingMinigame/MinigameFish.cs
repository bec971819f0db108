using Quillon.Maths;

namespace Korvane.Game.Core.Minigames.FishingMinigame;

/// <summary>Swims to and fro. Fast ones dart, like the ends of the track and shun the hook.</summary>
/// <param name="width">As a share of the track.</param>
public sealed class MinigameFish(FishingDifficulty difficulty, FishParameters parameters, float width, RandomSource random)
{
    private readonly float _speed = difficulty.FishSpeed > 0 ? difficulty.FishSpeed : parameters.DefaultSpeed;
    private float _escapeTimer; // seconds until the next goal
    private float _destination = 0.5f; // this and the next two count from end to end of the way its middle can go
    private float _position = 0.5f;
    private float _currentSpeed;
    private bool _isDashing;

    public float Width => width;

    /// <summary>Of its middle on the whole track, 0 to 1.</summary>
    public float PositionNormalized => width / 2 + _position * (1 - width);

    /// <param name="hook">Where on the track it is.</param>
    public void Move(float hook, float delta)
    {
        _escapeTimer -= delta;
        if (_escapeTimer < 0)
        {
            _escapeTimer = random.Value * parameters.TimerMultiplierCoef / _speed;
            _destination = ChooseDestination(width < 1 ? (hook - width / 2) / (1 - width) : hook);
            _isDashing = random.Chance(difficulty.DashChance);
        }

        var seconds = parameters.SmoothMotionCoef / _speed * (_isDashing ? difficulty.DashSmoothCoef : 1);
        _position = Math.Clamp(Smooth.Damp(_position, _destination, ref _currentSpeed, seconds, delta), 0, 1);
    }

    private float ChooseDestination(float hook)
    {
        var goal = random.Value;
        if (MathF.Abs(goal - hook) < difficulty.AvoidDistance)
            goal = hook + (goal >= hook ? difficulty.AvoidDistance : -difficulty.AvoidDistance);
        return Math.Clamp(float.Lerp(goal, goal < 0.5f ? 0 : 1, difficulty.EdgeBias), 0, 1);
    }
}

namespace Korvane.Game.Infrastructure.Update;

/// <summary>Called once a frame while it is added to the <see cref="UpdateService"/>.</summary>
public interface IUpdatable
{
    void BatchedUpdate();
}

/// <summary>Called once a frame, after all frame updates.</summary>
public interface ILateUpdatable
{
    void BatchedLateUpdate();
}

/// <summary>Called at every physics step.</summary>
public interface IFixedUpdatable
{
    void BatchedFixedUpdate();
}

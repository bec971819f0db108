using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Meta.Phone;

/// <summary>What the phone shows.</summary>
public interface IPhoneState : IEnterableState;

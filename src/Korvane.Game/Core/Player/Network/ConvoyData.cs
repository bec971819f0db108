using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;

namespace Korvane.Game.Core.Player.Network;

/// <summary>Who leads whom away.</summary>
public readonly record struct ConvoyData(
    EConvoyState State, EStartType StartType, ConvoyerData ConvoyerData, ConvoyedData ConvoyedData);

/// <summary>What an officer needs to know.</summary>
public readonly record struct ConvoyerData(uint CitizenNetId);

/// <summary>What a citizen needs to know.</summary>
public readonly record struct ConvoyedData(uint OfficerNetId);

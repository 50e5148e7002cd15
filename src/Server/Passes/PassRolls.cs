/*
 * Spends rolls of an ammo pass on five dice and turns their sum, and a bonus for their
 * combination, into points. A wish is checked against the table and the record first; only a roll
 * that is allowed changes and writes the round.
 */
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Passes;

/// <summary>Rolls the five dice that bring points. A multiplier costs as many rolls as it multiplies by.</summary>
internal abstract class PassRolls<TWish, TAnswer>(AmmoPass pass, ServerSettings settings) : IFeature
    where TWish : class, IPassRoll where TAnswer : IPassRollData, new()
{
    private const int DiceCount = 5;

    private readonly Random random = settings.GetRandom();

    public void AddTo(MessageHandlers handlers) => handlers.OnClaim<TWish>(RouterHeader.User, pass.Addresses.Roll, (wish, account, books) =>
        new PassMessage<TAnswer> { PayloadURI = pass.Addresses.Rolled, Payload = Roll(books, account, wish.Multiplier) });

    private TAnswer Roll(Books books, long account, int multiplier)
    {
        var record = pass.Open(books, account);
        var round = record.Round;
        // A table without multipliers allows no roll. With 3 rolls left, a multiplier of 5 is
        // refused and the answer still tells the 3.
        if (pass.Table.Multipliers?.Contains(multiplier) != true || round.Rolls < multiplier || pass.IsComplete(round) || !pass.IsLive(books, account))
            return new() { RollsLeft = round.Rolls, Error = RequestError.Refused };
        int[] faces = [.. Enumerable.Range(0, DiceCount).Select(_ => random.RollDie())];
        var combo = DiceCombos.GetCombo(faces);
        // Faces 3, 3, 3, 2 and 5 sum to 16. As a Triple with multiplier 2 they bring 32 + 30 = 62
        // points for 2 rolls.
        var (score, bonus) = (multiplier * faces.Sum(), multiplier * GetBonus(combo));
        round.Rolls -= multiplier;
        // Points are not cut off at the last tier; IsComplete accepts more and stops further
        // rolls.
        round.Points += score + bonus;
        pass.Write(books, account, record);
        return new() { Faces = faces, RollScore = score, BonusScore = bonus, Combo = combo, RollsLeft = round.Rolls, TotalScore = score + bonus };
    }

    private static int GetBonus(DiceRollsCombo combo) => combo switch
    {
        DiceRollsCombo.Pair => 5,
        DiceRollsCombo.TwoPairs => 10,
        DiceRollsCombo.Triple => 15,
        DiceRollsCombo.Straight or DiceRollsCombo.FullHouse => 25,
        DiceRollsCombo.Quadruple => 35,
        DiceRollsCombo.AllSame => 50,
        _ => 0,
    };
}

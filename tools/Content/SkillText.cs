using System.Globalization;
using Rokkaku.Rules.Battle;

namespace Rokkaku.Content;

/// <summary>
/// Reads the row of a skill from text like "r2 p1 A3 B1.5 a104". The letters mean: t targets, r range, p, e and x piece types, A to E numbers,
/// a to d areas, f the second area of a range.
/// </summary>
internal static class SkillText
{
    public static SkillSet Read(ESkillType kind, string row)
    {
        var level = new SkillData { ActivateCount = 12 };
        var set = new SkillSet { SkillType = kind, SkillTargetType = ESkillTargetType.Everything, IgnoreBlank = true, SkillData = [level] };
        foreach (var word in row.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries))
        {
            var number = float.Parse(word.AsSpan(1), CultureInfo.InvariantCulture);
            var (whole, hundredths) = ((int)number, (int)MathF.Round(number * 100));
            switch (word[0])
            {
                case 't': set.SkillTargetType = (ESkillTargetType)whole; break;
                case 'r': set.SkillRangeType = (ESkillRangeType)whole; break;
                case 'p': set.PieceType = whole; break;
                case 'e': set.EffectPieceType = whole; break;
                case 'x': set.SkillTargetPieceType = whole; break;
                case 'A': level.ParamA = hundredths; break;
                case 'B': level.ParamB = hundredths; break;
                case 'C': level.ParamC = hundredths; break;
                case 'D': level.ParamD = hundredths; break;
                case 'E': level.ParamE = hundredths; break;
                case 'a': level.ShapeIdA = whole; break;
                case 'b': level.ShapeIdB = whole; break;
                case 'c': level.ShapeIdC = whole; break;
                case 'd': level.ShapeIdD = whole; break;
                case 'f': level.ShapeIdA2 = whole; break;
                default: throw new FormatException(word);
            }
        }
        return set;
    }
}

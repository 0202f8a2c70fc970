namespace Felthaven.Game.Characters;

/// <summary>The suits' signs, and the colours of the cloths on which their characters stand.</summary>
static class Suits
{
    static readonly Colour[] cloths = [Palette.Ink4, Palette.NineBall, Palette.EightBall, Palette.ClubBattle];

    public static readonly CharacterType_Global[] All =
        [CharacterType_Global.SPADE, CharacterType_Global.DIA, CharacterType_Global.CLOVER, CharacterType_Global.HEART];

    extension(CharacterType_Global suit)
    {
        public Colour Cloth => cloths[Math.Max(0, (int)suit - 1)];

        public string Sign => suit switch
        {
            CharacterType_Global.DIA => UIDefine.TypeDiamondSprite,
            CharacterType_Global.CLOVER => UIDefine.TypeCloverSprite,
            CharacterType_Global.HEART => UIDefine.TypeHeartSprite,
            _ => UIDefine.TypeSpadeSprite,
        };

        /// <summary>
        /// Tint for the sign on a light background. The pictures of the black suits are light themselves, so they need dark ink there.
        /// </summary>
        public Colour InkOnChalk => suit is CharacterType_Global.DIA or CharacterType_Global.HEART ? Colour.White : Palette.Ink0;
    }
}

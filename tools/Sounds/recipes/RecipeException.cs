namespace Felthaven.Sounds.Recipes;

/// <summary>A mistake in a recipe, in the form in which build and editor show errors.</summary>
public sealed class RecipeException(string file, int line, string text) : Exception($"{file}({line}): error SOUND: {text}");

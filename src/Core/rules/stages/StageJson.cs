using System.Text.Json;

namespace Felthaven.Core.Rules.Stages;

/// <summary>Reads the values of a stage. Any that its designer has left out gets a default.</summary>
static class StageJson
{
    extension(JsonElement element)
    {
        public int Whole(string name, int otherwise = 0) =>
            element.TryGetProperty(name, out JsonElement value) ? value.GetInt32() : otherwise;

        public float Number(string name) => element.TryGetProperty(name, out JsonElement value) ? value.GetSingle() : 0;

        public bool Flag(string name) => element.TryGetProperty(name, out JsonElement value) && value.GetBoolean();

        public string Words(string name) => element.TryGetProperty(name, out JsonElement value) ? value.GetString() ?? "" : "";
    }
}
